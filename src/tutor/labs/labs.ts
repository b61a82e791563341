/** A laboratory fills the panel until the user goes back to chat and canvas. One is open at a time. */
import { element } from '../../kit/element';
import type { PanelElements } from '../elements';
import { logToHost } from '../host-log';
import { addDrawerSection } from './drawer-section';
import { isAvailable, isMounted, LABS, type Lab, type LabService } from './lab';

const NOT_LOADED = '该实验台在本机没有加载成功(缺少对应的 js 文件)。';

export interface Labs {
  /** false when there is no such laboratory here */
  enter(kind: string): boolean;
  /** true when one was open */
  close(): boolean;
}

export function createLabs({ head, askField, stage, stageTip }: PanelElements, openPanel: () => void): Labs {
  const title = head.querySelector('.xw-title')!;
  const panelTitle = title.textContent;

  const back = element('button', '', '↩ 返回演示', 'xwLabBack');
  back.type = 'button';
  back.title = '回到汐望的表达式 / 模板画布';
  back.addEventListener('click', close);

  function close(): boolean {
    const open = LABS.filter(isMounted);
    for (const { service, logName } of open) {
      const lab = service()!;
      if (lab.close) lab.close();
      else lab.unmount();
      logToHost(`${logName}:off (mobile)`);
    }
    return open.length > 0;
  }

  /** Runs after every teardown of a laboratory, whatever caused it. */
  function restorePanel(): void {
    window.YC_LABMOBILE?.setPanelLab(false);
    window.YC_LABMOBILE?.detach();
    back.remove();
    title.textContent = panelTitle;
    window.dispatchEvent(new Event('resize'));
  }

  function show({ kind, label, root }: Lab, service: LabService): void {
    window.YC_LABMOBILE?.setPanelLab(true);
    head.querySelector('#xwClose')!.before(back);
    title.textContent = label;
    const tab = service.current?.() ? 'data' : 'list'; // a phone shows one of them
    window.YC_LABMOBILE?.attach(kind, document.querySelector(root), { tab });
    window.dispatchEvent(new Event('resize')); // the stage has another size now
  }

  function enter(kind: string): boolean {
    window.__ycDrawer?.close();
    openPanel();
    askField.blur(); // or a phone's keyboard would rise
    const lab = LABS.find(one => one.kind === kind && isAvailable(one));
    const service = lab?.service();
    if (!lab || !service) {
      stageTip.textContent = NOT_LOADED;
      return false;
    }
    if (!service.isMounted()) {
      close();
      service.mount(stage, { onUnmount: restorePanel });
    }
    show(lab, service);
    logToHost(`${lab.logName}:on subject=${lab.subject} (mobile)`);
    return true;
  }

  const drawer = document.getElementById('leftPanel');
  const here = LABS.filter(isAvailable);
  if (drawer && here.length) addDrawerSection(drawer, here, ({ kind }) => enter(kind));
  return { enter, close };
}
