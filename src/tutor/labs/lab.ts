/** The laboratories that open in the panel. */
import { readLiveState } from '../../kit/live-state';
import { localStore } from '../../kit/storage';
import { SUBJECT_KEY } from '../../kit/subject-rule';

/** What the sandbox and both benches publish alike. */
export interface LabService {
  mount(stage: Element, options: { onUnmount: () => void }): unknown;
  unmount(): unknown;
  isMounted(): boolean;
  /** the open experiment; the sandbox has none */
  current?(): unknown;
  /** unmounts and drops the open experiment */
  close?(): unknown;
}

export interface Lab {
  kind: 'psandbox' | 'plab' | 'clab';
  subject: 'physics' | 'chem';
  /** of its button in the drawer */
  id: string;
  label: string;
  title: string;
  /** names it in the host's log */
  logName: string;
  /** selector of its outermost element */
  root: string;
  service(): LabService | undefined;
}

export const LABS: readonly Lab[] = [
  {
    kind: 'psandbox',
    subject: 'physics',
    id: 'xwPsBtn',
    label: '🧪 物理沙盒',
    title: '打开物理符号沙盒:把 m、g、a、v、r… 拖到一起',
    logName: 'PSANDBOX',
    root: '.ps-overlay',
    service: () => window.YC_PSANDBOX,
  },
  {
    kind: 'plab',
    subject: 'physics',
    id: 'xwPlBtn',
    label: '🧪 物理实验台',
    title: '打开物理实验台:调参数 → 看现象 → 记录数据 → 作图 → 得结论',
    logName: 'PSLAB',
    root: '#plRoot',
    // experiments may stand where the bench is missing
    service: () => (window.YC_PSLAB?.mount ? window.YC_PSLAB : undefined),
  },
  {
    kind: 'clab',
    subject: 'chem',
    id: 'xwClBtn',
    label: '🧪 化学实验台',
    title: '打开化学实验台:选试剂 → 调条件 → 看现象 → 写方程式(自动校验配平) → 得结论',
    logName: 'CLAB',
    root: '#clRoot',
    service: () => window.YC_CLAB,
  },
];

/** Code of the shown subject; where the page doesn't tell it, of the one that was chosen or shown last. */
export const subjectKey = (): string =>
  (window.CUR_SUBJECT || localStore.read(SUBJECT_KEY) || readLiveState().subject).toLowerCase();

/** Chemistry goes by two names. */
export const isShown = (subject: Lab['subject']): boolean =>
  subjectKey().replace(/^chemistry$/, 'chem') === subject;

/** It belongs to the shown subject, and its script is loaded. */
export const isAvailable = ({ subject, service }: Lab): boolean =>
  isShown(subject) && typeof service()?.mount === 'function';

export const isMounted = ({ service }: Lab): boolean => Boolean(service()?.isMounted?.());
