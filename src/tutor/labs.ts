/** The drawer's entries to the laboratories of the shown subject; an open one fills the panel. */
import { element } from '../kit/element';
import { onClick, type PanelElements } from './elements';
import { note } from './host-log';

type LabKind = 'psandbox' | 'plab' | 'clab';

interface Lab {
  kind: LabKind;
  subject: 'physics' | 'chem';
  id: string;
  label: string;
  title: string;
  /** names its lines in the host's log */
  log: string;
  isThere(): boolean;
  isMounted(): boolean;
  mount(stage: HTMLElement, onUnmount: () => void): void;
  close(): void;
  /** the lab's root element, and the tab that a phone opens first */
  root(stage: HTMLElement): Element | null;
  tab(): 'list' | 'data' | undefined;
}

const LABS: readonly Lab[] = [
  {
    kind: 'psandbox',
    subject: 'physics',
    id: 'xwPsBtn',
    label: '🧪 物理沙盒',
    log: 'PSANDBOX',
    title: '打开物理符号沙盒:把 m、g、a、v、r… 拖到一起',
    isThere: () => Boolean(window.YC_PSANDBOX),
    isMounted: () => Boolean(window.YC_PSANDBOX?.isMounted()),
    mount: (stage, onUnmount) => void window.YC_PSANDBOX!.mount(stage, { preset: '', onUnmount }),
    close: () => void window.YC_PSANDBOX!.unmount(),
    root: stage => stage.querySelector('.ps-overlay'),
    tab: () => undefined,
  },
  {
    kind: 'plab',
    subject: 'physics',
    id: 'xwPlBtn',
    label: '🧪 物理实验台',
    log: 'PSLAB',
    title: '打开物理实验台:调参数 → 看现象 → 记录数据 → 作图 → 得结论',
    isThere: () => Boolean(window.YC_PSLAB?.list().length),
    isMounted: () => Boolean(window.YC_PSLAB?.isMounted()),
    mount: (stage, onUnmount) => void window.YC_PSLAB!.mount(stage, { onUnmount }),
    close: () => void window.YC_PSLAB!.unmount(),
    root: () => document.getElementById('plRoot'),
    tab: () => (window.YC_PSLAB!.current() ? 'data' : 'list'),
  },
  {
    kind: 'clab',
    subject: 'chem',
    id: 'xwClBtn',
    label: '🧪 化学实验台',
    log: 'CLAB',
    title: '打开化学实验台:选试剂 → 调条件 → 看现象 → 写方程式(自动校验配平) → 得结论',
    isThere: () => Boolean(window.YC_CLAB?.list().length),
    isMounted: () => Boolean(window.YC_CLAB?.isMounted()),
    mount: (stage, onUnmount) => void window.YC_CLAB!.mount(stage, { onUnmount }),
    close: () => void window.YC_CLAB!.unmount(),
    root: () => document.getElementById('clRoot'),
    tab: () => (window.YC_CLAB!.current() ? 'data' : 'list'),
  },
];

const ABOUT =
  '物理沙盒是"玩符号"(把 m、g、a、v、r… 拖到一起),物理/化学实验台是"做实验"(调参数 → 看现象 → 记录数据 → 得结论)。手机上只保留在汐望面板里,点「↩ 返回演示」回到对话。';

export interface Labs {
  enter(kind: string): boolean;
  /** true when one was open */
  closeAll(): boolean;
}

const NOT_LOADED = '该实验台在本机没有加载成功(缺少对应的 js 文件)。';

export function createLabs({ head, ask, stage, stageTip }: PanelElements, openPanel: () => void): Labs {
  const drawer = document.getElementById('leftPanel');
  const here = LABS.filter(lab => lab.subject === window.CUR_SUBJECT && lab.isThere());

  const title = head.querySelector('.xw-title')!;
  const panelTitle = title.textContent;

  function backButton(shown: boolean): void {
    document.getElementById('xwLabBack')?.remove();
    if (!shown) return;
    const button = element('button', '', '↩ 返回演示', 'xwLabBack');
    button.type = 'button';
    button.title = '回到汐望的表达式 / 模板画布';
    button.addEventListener('click', closeAll);
    head.querySelector('#xwClose')?.before(button);
  }

  /** Runs after every lab's teardown, whatever closed it. */
  function restorePanel(): void {
    window.YC_LABMOBILE?.setPanelLab(false);
    backButton(false);
    title.textContent = panelTitle;
    window.YC_LABMOBILE?.detach();
    window.dispatchEvent(new Event('resize'));
  }

  function close(lab: Lab): boolean {
    if (!lab.isMounted()) return false;
    lab.close();
    note(`${lab.log}:off (mobile)`);
    return true;
  }

  function closeAll(): boolean {
    return LABS.map(close).some(Boolean);
  }

  function enter(kind: string): boolean {
    const lab = here.find(one => one.kind === kind);
    window.__ycDrawer?.close();
    openPanel();
    ask.blur(); // or a phone's keyboard would rise
    if (!lab) {
      stageTip.textContent = NOT_LOADED;
      return false;
    }
    for (const other of LABS) if (other !== lab) close(other);
    if (!lab.isMounted()) lab.mount(stage, restorePanel);
    window.YC_LABMOBILE?.setPanelLab(true);
    backButton(true);
    title.textContent = lab.label;
    window.YC_LABMOBILE?.attach(kind as LabKind, lab.root(stage), { tab: lab.tab() });
    window.dispatchEvent(new Event('resize')); // the stage has another size now
    note(`${lab.log}:on subject=${lab.subject} (mobile)`);
    return true;
  }

  function build(): void {
    const section = element('section', 'side-sec', '', 'ylabSec');
    const sectionHead = element('div', 'sec-head');
    const body = element('div', 'sec-body');
    sectionHead.append(element('span', 'sec-title', '🧪 实验台'));
    for (const { id, label, title } of here) {
      const button = element('button', '', label, id);
      button.type = 'button';
      button.title = title;
      body.append(button);
    }
    body.append(element('div', 'db-note', ABOUT));
    section.append(sectionHead, body);
    drawer!.append(section);
    for (const { id, kind } of here) onClick(id, () => enter(kind));
  }

  if (drawer && here.length) build();
  return { enter, closeAll };
}
