/** What a caught fault says, whatever was thrown. */
export const messageOf = (fault: unknown): string =>
  (fault instanceof Error && fault.message) || String(fault);
