/** The words of a search text, in lower case; what separates words differs from search to search. */
export const wordsOf = (text: string, separators: RegExp): string[] =>
  text.toLowerCase().split(separators).filter(Boolean);
