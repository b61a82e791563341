/** The drawer's entries to the laboratories. */
import { foldByHead } from '../../kit/drawer-section';
import { element } from '../../kit/element';
import type { Lab } from './lab';

const ABOUT =
  '物理沙盒是"玩符号"(把 m、g、a、v、r… 拖到一起),物理/化学实验台是"做实验"(调参数 → 看现象 → 记录数据 → 得结论)。手机上只保留在汐望面板里,点「↩ 返回演示」回到对话。';

export function addDrawerSection(drawer: HTMLElement, labs: readonly Lab[], enter: (lab: Lab) => void): void {
  const head = element('button', 'sec-head');
  head.type = 'button';
  head.title = '展开 / 收起';
  head.ariaExpanded = 'false';
  const toggle = element('span', 'sec-toggle', '▾');
  toggle.ariaHidden = 'true';
  head.append(element('span', 'sec-title', '🧪 实验台'), toggle);
  const body = element('div', 'sec-body');
  for (const lab of labs) {
    const button = element('button', '', lab.label, lab.id);
    button.type = 'button';
    button.title = lab.title;
    button.addEventListener('click', () => enter(lab));
    body.append(button);
  }
  body.append(element('div', 'db-note', ABOUT));
  const section = element('section', 'side-sec collapsed', '', 'ylabSec');
  section.append(head, body);
  foldByHead(head);
  drawer.append(section);
}
