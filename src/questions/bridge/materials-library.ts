/**
 * Keeps the desktop host's materials library in step with the shown subject: its points, the user's own
 * included, are uploaded whenever they differ from the last upload. The drawer's section tells how it went.
 */
import { element } from '../../kit/element';
import { hostChannel } from '../../kit/host';
import { createHostSender, type HostReply } from '../../kit/host-requests';
import type { KnowledgeBase } from '../../kit/knowledge';
import { findKnowledgeBases } from '../../kit/knowledge-bases';
import { localStore } from '../../kit/storage';
import { digest, uploadPoint } from './upload-point';

const TIMEOUT = 60000;
const STATUS_AFTER_LOAD = 700;
const UPLOAD_AFTER_LOAD = 1000;
const CHECK_EVERY = 15000;

const NO_HOST =
  '手机版不支持「本机资料库」:它依赖桌面宿主的电脑本地数据库,请在电脑上的桌面版里维护。手机版的知识云 / 搜索 / 拓题 / 汐望均不受影响。';
const UNREACHABLE = '无法连接本机资料库,请重启应用后重试。';

type Look = 'busy' | 'good' | 'bad';

const digestKey = (base: KnowledgeBase) => `yc_db_digest_${base.subject}`;

/** The knowledge base of the shown subject. */
function currentBase(): KnowledgeBase | undefined {
  const bases = findKnowledgeBases();
  const label = document.getElementById('subjectLabel')?.textContent?.trim();
  return (
    bases.find(base => base.subject === window.CUR_SUBJECT) ??
    bases.find(base => label && base.subjectName.includes(label)) ??
    bases[0]
  );
}

function row(key: string, value: string): HTMLElement {
  const made = element('div', 'db-row');
  made.append(element('span', 'k', key), element('span', 'v', value));
  return made;
}

function rowsOf(reply: HostReply): HTMLElement[] {
  const blocks = Number(reply.baseBlocks);
  const subjects = Array.isArray(reply.subjects) ? reply.subjects : [];
  return [
    row('📚 内置四份资料', `${blocks ? blocks.toLocaleString() : '—'} 块`),
    ...subjects.map(({ name, key, points }) => row(`☁\uFE0F ${name || key}(${key})`, `${points || 0} 点`)),
  ];
}

/** Answers `__dbAuto`: for automated checks only. */
export function startMaterialsLibrary() {
  const hostOk = Boolean(hostChannel());
  const rows = document.getElementById('dbRows');
  const state = document.getElementById('dbState');
  const request = createHostSender(TIMEOUT);

  const setState = (text: string, look: Look) => {
    state!.textContent = text;
    state!.className = `db-${look}`;
  };
  const ask: typeof request = payload => request(payload).catch(() => ({ ok: false, err: UNREACHABLE }));

  let uploading = false;
  /** With `force` also when nothing has changed. */
  async function doUpload(force = false): Promise<void> {
    const base = currentBase();
    if (uploading || !base || !rows || !state) return;
    if (!hostOk) return setState(NO_HOST, 'bad');
    const { subject, subjectName, points } = base;
    const hash = digest(points);
    if (!force && localStore.read(digestKey(base)) === hash) return;

    uploading = true;
    setState(`正在自动上传当前科目知识云数据(${points.length} 点)…`, 'busy');
    const upload = { subjectKey: subject, subjectName, hash, points: points.map(uploadPoint) };
    const reply = await ask({ kind: 'dbAdd', ...upload });
    uploading = false;

    if (reply._timeout) return setState('上传超时,将自动重试。', 'bad');
    if (!reply.ok) return setState(`上传失败:${reply.err || '未知错误'}`, 'bad');
    localStore.write(digestKey(base), hash);
    const outcome = reply.updated ? '已自动上传' : '已是最新';
    const count = reply.points ?? upload.points.length;
    setState(`${outcome}:${subjectName} ${count} 个知识点已纳入本机资料库。`, 'good');
  }

  async function stat(): Promise<void> {
    if (!rows || !state) return;
    if (!hostOk) return setState(NO_HOST, 'bad');
    const reply = await ask({ kind: 'dbStat' });
    if (reply._timeout) return setState('连接本机资料库超时。', 'bad');
    if (!reply.ok) return;
    rows.replaceChildren(...rowsOf(reply));
    const base = currentBase();
    if (base && !localStore.read(digestKey(base))) await doUpload();
  }

  document.getElementById('dbSec')?.removeAttribute('hidden');
  window.addEventListener('load', () => {
    setTimeout(stat, STATUS_AFTER_LOAD);
    setTimeout(doUpload, UPLOAD_AFTER_LOAD);
  });
  if (hostOk) setInterval(doUpload, CHECK_EVERY);

  return {
    hostOk,
    stat,
    doUpload,
    cur() {
      const base = currentBase();
      return base ? { subject: base.subject, subjectName: base.subjectName, n: base.points.length } : null;
    },
  };
}
