// Native plugins put a file constructor of their own in the place of the web view's, which is kept here.
window.VanillaFile = window.File;
