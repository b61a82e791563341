/** What a caught fault says, whatever was thrown. */
export const messageOf = (fault: unknown): string =>
  String((fault as Partial<Error> | null | undefined)?.message || fault);
