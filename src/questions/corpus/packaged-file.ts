/** A large text file beside the pages, read on its first use; a failed reading is tried again. */
interface PackagedFile<Content> {
  read(): Promise<Content>;
  state(): 'unread' | 'reading' | 'ready';
}

async function loadText(path: string): Promise<string> {
  const response = await fetch(path).catch(() => undefined);
  if (!response?.ok)
    throw new Error(`内置语料读取失败(${path}${response ? `,HTTP ${response.status}` : ''})`);
  return response.text();
}

export function packagedFile<Content>(path: string, parse: (text: string) => Content): PackagedFile<Content> {
  let content: Content | undefined;
  let reading: Promise<Content> | undefined;
  const load = async () => {
    content = parse(await loadText(path));
    return content;
  };
  return {
    async read() {
      if (content) return content;
      reading ??= load().finally(() => {
        reading = undefined;
      });
      return reading;
    },
    state: () => (content ? 'ready' : reading ? 'reading' : 'unread'),
  };
}
