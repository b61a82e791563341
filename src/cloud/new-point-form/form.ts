import { isSecondPress } from '../../kit/input/same-press';
import type { Cloud } from '../cloud';
import { type CustomPoint, colorOf, levelOf } from '../custom-points/record';
import { storePoint } from '../custom-points/store';
import { showToast } from '../toast';
import { newPointId, showCustomPoint } from './adding';
import { wireBoardAndColor } from './board-and-color';
import { keepDraft } from './draft';
import { wireRelatedPoints } from './related-points';
import { addTestPointWhenAsked } from './test-point';

const KEYWORD_SEPARATORS = /[,，、;；]+/;
const ADDED = '✓ 已加入知识云(点 ✕ 退出聚焦回到全网)';
const NOT_STORED = '保存失败:本机存储不可用或空间不足。输入内容已保留,请先复制备份再重试。';

type Field = HTMLInputElement | HTMLTextAreaElement | HTMLSelectElement;
const field = (id: string) => document.getElementById(id) as Field;

const TYPED = ['nnName', 'nnKeys', 'nnContent'];

/** Between drawer and card a new point needs this much of the cloud to be seen, px. */
const LEAST_SIGHT = 300;
const isCloudCovered = () => {
  const { offsetWidth: drawer } = document.getElementById('leftPanel')!;
  const { offsetLeft: card } = document.getElementById('detailPanel')!;
  return card - drawer < LEAST_SIGHT;
};

export function wireNewPointForm(cloud: Cloud): void {
  const form = document.getElementById('newNodeForm');
  const submit = document.getElementById('nnSubmit');
  const message = document.getElementById('nnMsg')!;
  if (!form || !submit) return;
  wireBoardAndColor(cloud);
  const related = wireRelatedPoints(cloud);

  const say = (text: string, look: 'ok' | 'err') => {
    message.textContent = text;
    message.className = look;
  };

  const isTaken = (id: string) => cloud.pointById(id) !== undefined;
  const readForm = (name: string, board: string): CustomPoint => ({
    id: newPointId(isTaken),
    name,
    board,
    user: true,
    subject: cloud.base.subject,
    importance: levelOf(field('nnImp').value),
    core: 3,
    keywords: field('nnKeys')
      .value.split(KEYWORD_SEPARATORS)
      .map(word => word.trim())
      .filter(Boolean),
    content: field('nnContent').value.trim(),
    links: related.ids().filter(isTaken),
    customColor: colorOf(field('nnColor').value),
  });

  let pressedAt = Number.NEGATIVE_INFINITY;
  submit.addEventListener('click', event => {
    const name = field('nnName').value.trim();
    // of a double click, the first has added the point; an iPhone counts each tap as a first one
    if (event.detail > 1 || (!name && isSecondPress(event, pressedAt))) return;
    pressedAt = event.timeStamp;
    const board = cloud.base.boards.find(b => b.id === field('nnBoard').value);
    if (!name) return say('请填写知识点名称', 'err');
    if (!board) return say('请先选择所属板块', 'err');
    const point = readForm(name, board.id);
    if (!storePoint(point, cloud.base.subject)) return say(NOT_STORED, 'err');
    const isShown = cloud.isBoardShown(board.id);
    if (isShown && isCloudCovered()) {
      window.__ycDrawer?.close();
      showToast(ADDED);
    }
    showCustomPoint(point, cloud);
    say(isShown ? ADDED : `✓ 已加入,但「${board.name}」当前未勾选,勾选该板块后即可看到`, 'ok');
    for (const id of TYPED) field(id).value = '';
    related.clear();
  });
  form.addEventListener('submit', event => event.preventDefault());
  field('nnImp').addEventListener('input', () => {
    document.getElementById('nnImpVal')!.textContent = `${field('nnImp').value} / 5`;
  });
  keepDraft(form, cloud.base.subject, related);
  addTestPointWhenAsked(cloud);
}
