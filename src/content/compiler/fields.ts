/** The `字段: 值` lines at the head of a board or a point. */
import type { Fault } from './fault';

interface Field {
  value: string;
  line: number;
}

export class Fields {
  private readonly found = new Map<string, Field>();
  readonly faults: Fault[] = [];

  constructor(
    private readonly file: string,
    private readonly headLine: number,
    private readonly known: readonly string[],
  ) {}

  fault(line: number, reason: string): void {
    this.faults.push({ file: this.file, line, reason });
  }

  /** Takes one line of the head. */
  read(text: string, line: number): void {
    const [, name = '', value = ''] = /^\s*([^:：\s]+)\s*[:：]\s*(.*?)\s*$/.exec(text) ?? [];
    if (!name) this.fault(line, `这里只能写字段（${this.known.join('、')}）`);
    else if (!this.known.includes(name)) this.fault(line, `没有「${name}」这个字段`);
    else if (this.found.has(name)) this.fault(line, `「${name}」写了两次`);
    else if (!value) this.fault(line, `「${name}」是空的`);
    else this.found.set(name, { value, line });
  }

  lineOf = (name: string): number => this.found.get(name)?.line ?? this.headLine;

  optional = (name: string): string | undefined => this.found.get(name)?.value;

  required(name: string): string {
    const value = this.optional(name);
    const reported = this.faults.some(fault => fault.reason.startsWith(`「${name}」`));
    if (value === undefined && !reported) this.fault(this.headLine, `缺「${name}」`);
    return value ?? '';
  }

  /** A required field whose text must have a certain form. */
  matching(name: string, form: RegExp, description: string): string {
    const value = this.required(name);
    if (value && !form.test(value))
      this.fault(this.lineOf(name), `「${name}」要写成${description}：${value}`);
    return value;
  }

  /** A field that names one of a few choices. */
  choice<T>(name: string, choices: Readonly<Record<string, T>>, otherwise?: T): T {
    const value = otherwise === undefined ? this.required(name) : this.optional(name);
    if (value !== undefined && Object.hasOwn(choices, value)) return choices[value] as T;
    if (value)
      this.fault(this.lineOf(name), `「${name}」只能是 ${Object.keys(choices).join('、')}：${value}`);
    return otherwise ?? (Object.values(choices)[0] as T);
  }

  level = (name: string): number => Number(this.matching(name, /^[1-5]$/, ' 1 到 5 的整数'));

  list(name: string, separator: RegExp): string[] {
    return (this.optional(name) ?? '').split(separator).map(item => item.trim());
  }
}
