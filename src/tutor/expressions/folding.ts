/** The button that folds a box over the canvas to its head, and opens it again. */
import { element } from '../../kit/element';

export interface Folding {
  button: HTMLElement;
  fold(isFolded: boolean): void;
  /** whether the user has used the button */
  isChosen(): boolean;
}

interface Looks {
  name: string;
  title: string;
  /** signs of the button while the box is open and while it is folded */
  signs: [open: string, folded: string];
}

export function createFolding(box: HTMLElement, { name, title, signs }: Looks): Folding {
  const button = element('button', 'xw-fold');
  let isChosen = false;

  function fold(isFolded: boolean): void {
    box.classList.toggle('folded', isFolded);
    button.textContent = signs[Number(isFolded)];
    button.ariaExpanded = String(!isFolded);
  }

  button.type = 'button';
  button.title = title;
  button.ariaLabel = name;
  button.addEventListener('click', () => {
    isChosen = true;
    fold(!box.classList.contains('folded'));
  });
  fold(false);
  return { button, fold, isChosen: () => isChosen };
}
