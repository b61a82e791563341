import { element } from '../kit/element';
import type { SubjectCode } from '../kit/knowledge';
import { SUBJECTS, type Subject } from '../kit/subjects';
import { createSubjectChange } from './subject-change';
import { showToast } from './toast';

const SEARCH_EXAMPLES: Record<SubjectCode, string> = {
  math: '关键词搜索,如:导数 / 椭圆 / 方差 / 正弦定理 / 二面角 …',
  chem: '关键词搜索,如:氧化还原 / 阿伏伽德罗常数 / 盐类水解 / 官能团 / 晶胞 …',
  physics: '关键词搜索,如:牛顿第二定律 / 动能定理 / 电磁感应 / 平抛 / 光电效应 …',
  eng: '关键词搜索,如:词根 ject / 定语从句 / 虚拟语气 / 句型 so...that / take off …',
  bio: '关键词搜索,如:细胞膜 / 光合作用 / 分离定律 / 神经调节 / 种群数量 / PCR …',
};

/** Menu values of subjects without a knowledge base. */
const UNDER_CONSTRUCTION: Record<string, string> = { chinese: '语文' };
const TAG = '建设中';

const byMenuValue = (value: string) => SUBJECTS.find(subject => subject.menuValue === value);

function labelPage(current: Subject, menu: HTMLElement): void {
  const setText = (selector: string, text: string) => {
    const element = document.querySelector(selector);
    if (element) element.textContent = text;
  };
  setText('#subjectLabel', current.shortName);
  setText('.brand .sub', `${current.longName} · 3D 知识网络`);
  document.title = document.title.replace(SUBJECTS[0].longName, current.longName);
  document.getElementById('searchInput')?.setAttribute('placeholder', SEARCH_EXAMPLES[current.code]);
  for (const item of menu.querySelectorAll<HTMLElement>('[data-sub]')) {
    const isCurrent = item.dataset.sub === current.menuValue;
    item.classList.toggle('active', isCurrent);
    if (isCurrent) item.ariaCurrent = 'true';
  }
}

function markClosedSubjects(menu: HTMLElement): void {
  for (const item of menu.querySelectorAll<HTMLElement>('[data-sub]')) {
    if (byMenuValue(item.dataset.sub!) || item.textContent?.includes(TAG)) continue;
    item.classList.add('soon');
    item.append(element('span', 'soon-tag', TAG));
  }
}

/** Shows and hides the menu; any click closes it, and so does a focus that leaves. */
function wireMenu(wrap: HTMLElement, button: HTMLElement, menu: HTMLElement): void {
  const show = (shown: boolean) => {
    menu.hidden = !shown;
    wrap.classList.toggle('open', shown);
    button.ariaExpanded = String(shown);
  };
  button.addEventListener('click', event => {
    event.stopPropagation(); // the page's own rule would close the menu at once
    show(menu.hidden === true);
    button.focus(); // Safari gives a clicked button no focus, and Escape would go elsewhere
  });
  document.addEventListener('click', () => show(false));
  wrap.addEventListener('keydown', event => {
    if (event.key !== 'Escape' || menu.hidden) return;
    event.preventDefault(); // it closes nothing else
    show(false);
    button.focus();
  });
  wrap.addEventListener('focusout', ({ relatedTarget }) => {
    if (relatedTarget && !wrap.contains(relatedTarget as Node)) show(false);
  });
}

export function wireSubjectSwitcher(): void {
  const wrap = document.getElementById('subjectWrap');
  const button = document.getElementById('subjectBtn');
  const menu = document.getElementById('subjectMenu');
  if (!wrap || !button || !menu) return;

  const current = SUBJECTS.find(subject => subject.code === window.CUR_SUBJECT) ?? SUBJECTS[0];
  setTimeout(() => markClosedSubjects(menu));
  labelPage(current, menu);
  wireMenu(wrap, button, menu);

  const changeTo = createSubjectChange();
  menu.addEventListener('click', event => {
    const value = (event.target as Element).closest<HTMLElement>('[data-sub]')?.dataset.sub;
    if (!value) return;
    const chosen = byMenuValue(value);
    if (!chosen) {
      const name = UNDER_CONSTRUCTION[value] ?? value;
      showToast(`「${name}」知识云建设中,当前开放:数学 / 化学 / 物理 / 英语 / 生物`);
    } else if (chosen !== current) {
      changeTo(chosen);
    }
  });
}
