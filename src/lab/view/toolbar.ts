/** The buttons above the stage, the hint beside them, and the line that names the open experiment. */
import { element } from '../../kit/element';
import type { AnyBench } from '../bench';
import { groupOf, nameOf } from '../registry';
import type { ButtonText } from './bench';

interface Presses {
  run(): void;
  measure(): void;
  reset(): void;
  clear(): void;
}

export function createToolbar(bench: AnyBench, presses: Presses) {
  const { prefix: p, texts } = bench;
  const subtitle = element('div', `${p}-sub`);
  const status = element('div', `${p}-stat`);
  const hint = element('div', `${p}-hint`);

  function button(name: string, { text, tip }: ButtonText, press: () => void): HTMLButtonElement {
    const id = `${p}Btn${name[0].toUpperCase()}${name.slice(1)}`;
    const made = element('button', `${p}-btn-${name}`, text, id);
    made.type = 'button';
    made.title = tip;
    made.addEventListener('click', press);
    return made;
  }

  const run = button('run', { text: '▶ 开始', tip: texts.runTip }, presses.run);
  const buttons = [
    run,
    button(bench.laboratory.rules.measure, texts.measure, presses.measure),
    button('reset', { text: '↺ 重置', tip: texts.resetTip }, presses.reset),
    button('clear', texts.clear, presses.clear),
  ];

  return {
    heading: [subtitle, status],
    bar: [...buttons, hint],
    run,
    render(): void {
      const session = bench.session();
      const isRunning = Boolean(session?.st.running);
      for (const one of buttons) one.disabled = !session;
      run.textContent = isRunning ? '⏸ 暂停' : '▶ 开始';
      run.classList.toggle(`${p}-go`, isRunning);
      if (!session) {
        subtitle.textContent = texts.pick;
        status.textContent = '';
        hint.textContent = '';
        return;
      }
      const { id, spec, st, rows, lastError } = session;
      subtitle.textContent = `${groupOf(spec)} · ${nameOf(spec, id)}`;
      status.textContent = `t = ${st.t.toFixed(2)} s · ${rows.length}${texts.rows}${isRunning ? ' · 运行中' : ''}`;
      hint.textContent = lastError ? `⚠ ${lastError}` : rows.length ? texts.hintMore : texts.hintFirst;
    },
  };
}
