/** What a tutoring question sends to the AI. */
import type { ChatMessage, ContentBlock } from '../../ai/access/contract';
import type { ConversationEntry } from '../conversation';
import type { Picture } from '../picture/shrink';

const TUTOR =
  '你是"砚川"的全科讲解老师(数学 / 物理 / 化学 / 生物 / 语文 / 英语等),面向高中学生讲解题目与知识点。要求:1) 讲解简洁清楚,可用"思路 / 步骤 / 易错点"的方式展开;2) 公式用 $...$ 书写(支持 LaTeX 语法);3) 若题目适合配示意图或动态演示辅助理解(如函数图像、轨迹、几何构造等),可在结尾简单说明"可生成动态演示"。';
const PICTURES =
  '用户可能附上图片(题目照片 / 教材截图 / 手写解答)。请先仔细观察图片,把题目或图形内容准确读出来再作答;若图片模糊、被裁切或信息不足,明确说明缺什么,不要臆测。';

/** earlier messages that go with a question */
const REMEMBERED = 12;

const withPicture = (text: string, { dataUrl }: Picture): ContentBlock[] => [
  { type: 'text', text },
  { type: 'image_url', image_url: { url: dataUrl, detail: 'high' } },
];

/** Only the newest picture travels again; the others leave a mark. */
function history(entries: readonly ConversationEntry[]): ChatMessage[] {
  const recent = entries.slice(-REMEMBERED);
  const newest = recent.findLast(entry => entry.picture);
  return recent.map(entry => {
    const { role, content, picture } = entry;
    if (!picture) return { role, content };
    return { role, content: entry === newest ? withPicture(content, picture) : `${content}\n[附图已省略]` };
  });
}

export const tutoringMessages = (
  earlier: readonly ConversationEntry[],
  context: string,
  { content, picture }: ConversationEntry,
): ChatMessage[] => [
  { role: 'system', content: picture ? `${TUTOR}\n${PICTURES}` : TUTOR },
  { role: 'user', content: context },
  ...history(earlier),
  { role: 'user', content: picture ? withPicture(content, picture) : content },
];
