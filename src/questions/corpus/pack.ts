/** Cuts source files of exam material into the corpus file's blocks. */

const BLOCK_LENGTH = 630;

/** Joins pieces in their order into texts of at most this length; a longer piece stays by itself. */
function join(pieces: readonly string[], separator: string): string[] {
  const joined: string[] = [];
  for (const piece of pieces) {
    const longer = joined.length ? joined[joined.length - 1] + separator + piece : '';
    if (longer && longer.length <= BLOCK_LENGTH) joined[joined.length - 1] = longer;
    else joined.push(piece);
  }
  return joined;
}

/** An exercise ends at an empty line, and is cut only when it is longer than a block. */
export const cutIntoBlocks = (text: string): string[] =>
  join(
    text
      .trim()
      .split(/\n{2,}/)
      .flatMap(exercise => (exercise.length > BLOCK_LENGTH ? join(exercise.split('\n'), '\n') : [exercise])),
    '\n\n',
  );

export const packFile = (path: string, text: string): string =>
  cutIntoBlocks(text)
    .map(block => `###SRC:${path}\n${block}\n`)
    .join('');
