/** Texts of the bank carry their line breaks as they are or written out, as a backslash and a letter. */
export const lineBreaks = /\\r\\n|\\n\\r|\\r|\\n|\r\n|\n\r|\r|\n/;
