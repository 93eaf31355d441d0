# What the game needs of a Linux system: each library, and the package that has it on Debian and Ubuntu.
needed_libraries=(libGL.so.1:libgl1 libX11.so.6:libx11-6 libXrandr.so.2:libxrandr2 libXinerama.so.1:libxinerama1 libXcursor.so.1:libxcursor1
    libXi.so.6:libxi6 libXext.so.6:libxext6 libXrender.so.1:libxrender1 libasound.so.2:libasound2 libfontconfig.so.1:libfontconfig1
    libicuuc.so.:libicu libssl.so.3:libssl3)

# Those that the system lacks, a line each.
missing_libraries() {
    local known entry
    known=$(PATH=$PATH:/sbin:/usr/sbin ldconfig -p)
    for entry in "${needed_libraries[@]}"; do
        [[ $known == *${entry%%:*}* ]] || echo "$entry"
    done
}
