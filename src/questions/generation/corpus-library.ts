/** The corpus module is loaded on first need: its material is large. */
import type { CorpusApi } from '../contract';

const FILE = 'js/corpus.js';

let loading: Promise<CorpusApi> | undefined;

const addScript = () =>
  new Promise<CorpusApi>((resolve, reject) => {
    const script = document.createElement('script');
    script.src = FILE;
    script.async = true;
    script.onload = () => {
      if (window.YCCorpus) resolve(window.YCCorpus);
      else reject(new Error(`${FILE} 载入后没有注册 window.YCCorpus`));
    };
    script.onerror = () => reject(new Error(`${FILE} 载入失败(文件缺失或被 CSP 拦下)`));
    (document.head ?? document.documentElement).append(script);
  });

/** A failed load is tried again at the next need. */
export async function loadCorpusLib(): Promise<CorpusApi> {
  if (window.YCCorpus) return window.YCCorpus;
  loading ??= addScript().finally(() => {
    loading = undefined;
  });
  return loading;
}
