/** In the bank's texts a line break is either a real one or written as "\n" or "\r". */
export const lineBreaks = /\\r\\n|\\n\\r|\\r|\\n|\r\n|\n\r|\r|\n/;
