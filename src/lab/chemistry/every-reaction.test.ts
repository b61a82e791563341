import { test } from '@playwright/test';
import { expectSound } from '../../../tests/support/reactions';
import { REACTIONS } from '../../../tests/support/registered';

for (const reaction of REACTIONS) {
  test(`${reaction.id} says nothing wrong, whatever is chosen`, () => expectSound(reaction));
}
