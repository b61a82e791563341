const ENTITIES: Record<string, string> = {
  '&': '&amp;',
  '<': '&lt;',
  '>': '&gt;',
  '"': '&quot;',
  "'": '&#39;',
};

/** Every text from data, from storage or from the user passes here before it goes into markup. */
export const escapeHtml = (value: unknown): string =>
  String(value).replace(/[&<>"']/g, sign => ENTITIES[sign]);

/** Study text as markup: `**bold**` runs within a line, and line breaks. Formulas are typeset afterwards. */
export const renderStudyText = (text: string): string =>
  escapeHtml(text)
    .replace(/\*\*([^\r\n]+?)\*\*/g, '<b>$1</b>')
    .replace(/\r?\n/g, '<br>');
