/** The text of a point: its sections checked, and joined as the student reads them. */
import type { PointSource, Section } from './board-file';
import type { Fault } from './fault';
import { type SectionedSubject, TEXT_RULES } from './headings';
import { formulasOf, markupFaults, withoutFormulas } from './markup';

/**
 * Joins whatever sections the point has and checks nothing; compileSubject sets the result beside
 * the faults from textFaults. With the style ':' the heading 定义 and the line 位移 become
 * `**定义**:位移`.
 */
export function contentOf(point: PointSource, spaced: boolean): string {
  const written = point.sections.map(({ heading, text }) => {
    // The one heading named in headingAlone gets a line break whatever the point's style is.
    const after = heading === point.headingAlone ? '\n' : point.headingStyle;
    return `**${heading}**${after}${text.map(line => line.text).join('\n')}`;
  });
  // The lead runs straight into the first heading with no line break, as in `位移:**定义**:位移`.
  // headingsIn in measure.ts looks for the first heading after just such a colon.
  return (point.lead ? `${point.lead}:` : '') + written.join(spaced ? '\n\n' : '\n');
}

const sequenceText = (headings: readonly string[]): string => headings.join(' → ');

/** The one thing to mend first when the headings fit none of the allowed sequences. */
function headingFault(sequences: readonly (readonly string[])[], sections: readonly Section[]) {
  const headings = sections.map(section => section.heading);
  // Two arrays are never equal by ===, so the joined texts are compared.
  if (sequences.some(sequence => sequenceText(sequence) === sequenceText(headings))) return undefined;
  const allowed = sequences.map(sequenceText).join('；或者 ');
  // A misspelt heading also makes the sequence incomplete, so it is looked for first and named
  // itself.
  const unknown = sections.find(({ heading }) => !sequences.some(sequence => sequence.includes(heading)));
  if (unknown) return { line: unknown.line, reason: `没有「${unknown.heading}」这个小节。应为 ${allowed}` };
  // indexOf gives the first place of a heading: one that stands at 0 and again at 2 is reported at
  // the second place.
  const twice = sections.find(({ heading }, index) => headings.indexOf(heading) < index);
  if (twice) return { line: twice.line, reason: `小节「${twice.heading}」写了两次` };
  // Needs at least one section. compileSubject calls textFaults only for a point that has some.
  return { line: sections[0].line, reason: `小节不齐或次序不对。应为 ${allowed}` };
}

/** Everything that is wrong with a written text: headings, length of sections, markup. */
export function textFaults(
  subject: SectionedSubject,
  sequences: readonly (readonly string[])[],
  point: PointSource,
): Fault[] {
  const rules = TEXT_RULES[subject];
  const faults: Fault[] = [];
  const fault = (line: number, reason: string) => faults.push({ file: point.file, line, reason });

  const wrongHeading = headingFault(sequences, point.sections);
  if (wrongHeading) fault(wrongHeading.line, wrongHeading.reason);

  for (const { heading, line, text } of point.sections) {
    // A heading with a limit of its own overrides the general one. The limit may be infinite, and
    // then blank lines are allowed too.
    const longest = rules.longSections?.[heading] ?? rules.linesPerSection;
    if (text.length === 0) fault(line, `小节「${heading}」是空的`);
    if (text.length > longest) fault(line, `小节「${heading}」最多 ${longest} 行，现在 ${text.length} 行`);
    // This `line` hides the one of the section, so the faults below point at the text line and not
    // at the heading.
    for (const { line, text: written } of text) {
      for (const reason of markupFaults(written)) fault(line, reason);
      const formulas = formulasOf(written);
      if (!written && longest < Number.POSITIVE_INFINITY) fault(line, '小节里不能有空行');
      // Formulas are taken out first, so that two asterisks inside one do not count as bold.
      if (!rules.bold && withoutFormulas(written).includes('**')) fault(line, '本科目的正文不用加粗');
      if (rules.formulas === 'none' && written.includes('$')) fault(line, '本科目的正文不用公式');
      if (rules.formulas === 'inline' && formulas.some(formula => formula.display)) {
        fault(line, '本科目只用行内公式 $…$');
      }
    }
  }
  return faults;
}
