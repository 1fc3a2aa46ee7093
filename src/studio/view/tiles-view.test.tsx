import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import '../../ui/styles/index.css';
import { boardOf } from '../../testing/boards';
import { startAt } from '../../testing/history-steps';
import { studioFor } from '../../testing/studio-for';
import { noticeInSight, notices } from '../../ui/notices/notices';
import { TilesView } from './tiles-view';

test('a new work that one leaves at once is in the list below the editor, so no notice says where it is', async () => {
  localStorage.clear();
  await startAt('?map=elements');
  studioFor(boardOf('root', [])).show((props) => <TilesView {...props} />);
  const tool = (name: string) => page.getByRole('button', { name, exact: true });
  await tool('Neues Element').click();
  await tool('Erstellen').click();
  const name = page.getByLabelText('Name');
  await name.fill('Balkon');
  const back = tool('Zurück').element() as HTMLElement;
  (name.element() as HTMLElement).blur();
  back.click();
  await expect.element(tool('Balkon').first()).toBeVisible();
  await new Promise((done) => setTimeout(done, 200));
  expect(noticeInSight(notices.getState())).toBeUndefined();
});
