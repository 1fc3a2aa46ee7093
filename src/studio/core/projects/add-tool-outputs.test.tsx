import { deleteDB } from 'idb';
import { expect, test, vi } from 'vitest';
import { updateFunctionalRecord } from '../../../model/edit/update-record';
import { newSaveSession, saveBoard } from '../../../shell/projects';
import { boardOf, element } from '../../../testing/boards';
import { createStudio } from '../studio';

test('a project opens with the outputs of its tools', async () => {
  await deleteDB('korvo-ruv-core');
  const items = [{ id: 'rent', title: 'Miete', body: '', source: 'Bank', group: '', value: -780, unit: 'EUR' }];
  const tool = element('tool', { source: 'catalogue:atlas-product-finance' });
  const project = updateFunctionalRecord(
    boardOf('garden', [tool]),
    { boardId: 'garden', nodeId: 'tool' },
    { productLine: { version: 1, groupBy: 'group', groups: [], items } },
  );
  await saveBoard(project, newSaveSession());
  localStorage.setItem('korvo_plexa_active', 'garden');
  const studio = createStudio();
  const stop = studio.start(document.body);
  await vi.waitFor(() => expect(studio.store.getRoot().nodes.map(({ text }) => text)).toEqual(['tool', 'Miete']));
  stop();
});
