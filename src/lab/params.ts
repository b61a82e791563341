/** The adjustable quantities of an experiment: faults found at registration, defaults, and writing. */
import { numberFrom } from '../kit/kinds-of-value';
import type { NumberParam, ParamSpec, ParamValue, SelectParam } from './contract';

export interface ParamAudit {
  /** slider and snapping step by key */
  steps: Record<string, number>;
  warnings: string[];
}

export interface ParamRules {
  /** what the bench calls a parameter */
  word: '参数' | '条件';
  /** a quantity without a range is typed in: it is never snapped, and the author is told */
  typesWithoutRange: boolean;
}

export type Params = Record<string, ParamValue>;

export const isSelectParam = (param: ParamSpec): param is SelectParam =>
  param.type === 'select' && Array.isArray(param.options) && param.options.length > 0;

/** The two ends, when they are numbers in the right order. */
export function rangeOf({ min, max }: NumberParam): { min: number; max: number; span: number } | undefined {
  const [low, high] = [numberFrom(min), numberFrom(max)];
  return low !== undefined && high !== undefined && high > low
    ? { min: low, max: high, span: high - low }
    : undefined;
}

/** The first parameter of each key. */
export const paramsOf = (params: readonly ParamSpec[] | undefined): ParamSpec[] =>
  (Array.isArray(params) ? params : []).filter(
    (param, i, all) => param?.key && all.findIndex(other => other?.key === param.key) === i,
  );

const optionOf = (param: SelectParam, value: unknown) =>
  param.options.find(option => option && String(option.value) === String(value));

function normStep(param: NumberParam): { step: number; warn: string } {
  const range = rangeOf(param);
  const step = numberFrom(param.step);
  const hundredth = range ? range.span / 100 : 1;
  if (step === undefined) return { step: range && range.span < 0.01 ? hundredth : 0.01, warn: '' };
  if (step <= 0) return { step: hundredth, warn: `step 非正（${step}）` };
  const fits = !range || step < range.span || (step === range.span && (range.min === 0 || range.max === 0));
  if (fits) return { step, warn: '' };
  return { step: hundredth, warn: `step（${step}）与量程 [${range.min},${range.max}] 不匹配` };
}

function rangeFault(param: NumberParam, rules: ParamRules): string {
  const [min, max, value] = [param.min, param.max, param.value].map(numberFrom);
  if (min === undefined || max === undefined) {
    return rules.typesWithoutRange
      ? "既没有 min/max 也不是 type:'select'（约定 ④ 要求这种参数写成下拉框；现在退化成数字输入框）"
      : '';
  }
  if (max <= min) return `min（${min}）必须小于 max（${max}）`;
  return value !== undefined && (value < min || value > max)
    ? `value（${value}）不在 [${min},${max}] 内`
    : '';
}

export function auditParams(params: readonly ParamSpec[] | undefined, rules: ParamRules): ParamAudit {
  const audit: ParamAudit = { steps: {}, warnings: [] };
  if (!Array.isArray(params)) return audit;
  const known = new Set<string>();
  params.forEach((param: ParamSpec, index) => {
    const warn = (fault: string) => fault && audit.warnings.push(`参数 ${param.key}：${fault}`);
    if (!param?.key) {
      audit.warnings.push(`params[${index}] 缺少 key（该${rules.word}已忽略）`);
    } else if (known.has(param.key)) {
      warn('key 重复（只有第一处生效）');
    } else if (isSelectParam(param)) {
      if (!optionOf(param, param.value)) warn(`value（${param.value}）不在 options 里`);
    } else {
      warn(rangeFault(param as NumberParam, rules));
      const { step, warn: fault } = normStep(param as NumberParam);
      audit.steps[param.key] = step;
      if (fault) warn(`${fault} → 已改用 step = ${step}`);
    }
    if (param?.key) known.add(param.key);
  });
  return audit;
}

export const defaultParams = (params: readonly ParamSpec[] | undefined): Params =>
  Object.fromEntries(
    paramsOf(params).map(param => {
      const { key, value } = param;
      return [
        key,
        (isSelectParam(param) ? optionOf(param, value)?.value : numberFrom(value)) ?? value ?? null,
      ];
    }),
  );

/** The value as the parameter takes it: an option's own value, or clamped and snapped; undefined when refused. */
export function acceptedValue(
  param: ParamSpec,
  value: unknown,
  step: number | undefined,
  rules: ParamRules,
): ParamValue | undefined {
  if (isSelectParam(param)) return optionOf(param, value)?.value;
  const number = numberFrom(value);
  if (number === undefined) return undefined;
  const { min, max } = param as NumberParam;
  const [low, high] = [numberFrom(min), numberFrom(max)];
  const clamped = Math.min(high ?? Infinity, Math.max(low ?? -Infinity, number));
  if (!step || (low === undefined && rules.typesWithoutRange)) return clamped;
  const base = low ?? 0;
  const snapped = base + Math.round((clamped - base) / step) * step;
  // a step that doesn't divide the range must not lead out of it
  return Number(Math.min(high ?? Infinity, snapped).toFixed(6));
}
