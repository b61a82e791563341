/** The conversation of this window. It lives in memory only. */
export interface ConversationEntry {
  role: 'user' | 'assistant';
  content: string;
  /** data URL of the picture that went with a question */
  img?: string;
}

export interface Conversation {
  entries: ConversationEntry[];
  /** the latest tutoring question and its answer: what a demonstration is made for */
  lastQuestion: string;
  lastAnswer: string;
}

export const createConversation = (): Conversation => ({ entries: [], lastQuestion: '', lastAnswer: '' });
