/** The laboratories that open in the panel. */

/** What the sandbox and both benches publish alike. */
export interface LabService {
  mount(stage: Element, options: { onUnmount: () => void }): unknown;
  unmount(): unknown;
  isMounted(): boolean;
  /** experiments; the sandbox has none */
  list?(): unknown[];
  /** the open experiment */
  current?(): unknown;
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
    service: () => window.YC_PSLAB,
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

/** The laboratories of the shown subject whose scripts are loaded. */
export const labsHere = (): readonly Lab[] =>
  LABS.filter(lab => {
    const service = lab.service();
    return lab.subject === window.CUR_SUBJECT && service && service.list?.().length !== 0;
  });
