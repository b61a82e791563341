/** Every page shows its phone form; style sheets and the labs key on this attribute, not on the width. */
document.documentElement.setAttribute('data-shell', 'mobile');
