/** Something in a content file that its writer has to mend. The reason is in the writers' language. */
export interface Fault {
  file: string;
  line: number;
  reason: string;
}

export interface SourceFile {
  /** as it stands in messages */
  name: string;
  text: string;
}

export const faultText = ({ file, line, reason }: Fault): string => `${file}:${line} ${reason}`;

export const linesOf = (text: string): string[] => text.replace(/^\uFEFF/, '').split(/\r?\n/);
