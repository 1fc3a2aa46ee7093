import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import type { SourceEvent } from '../../model/records/source-order';
import { saveSourceOrder } from '../../model/sources/save-source-order';
import { listSourceOrders } from '../../model/sources/source-orders';
import { boardOf } from '../../testing/boards';
import { studioFor } from '../../testing/studio-for';
import { SourceOrderEditor } from './source-order-editor';

test('the form of an event leaves alone what was changed elsewhere since it opened', async () => {
  const topic = saveSourceOrder(boardOf('root', []), { data: { kind: 'topic' }, title: 'Hafen' });
  const bridge = {
    kind: 'event',
    participant: 'Stadt',
    context: '',
    level: '',
    direction: 'open',
    effect: '',
    end: '',
  };
  const input = {
    data: bridge as SourceEvent,
    title: 'Brücke',
    body: 'Gebaut',
    start: '1888-04-01',
    parent: topic.ref,
  };
  const made = saveSourceOrder(topic.root, input);
  const studio = studioFor(made.root);
  const eventIn = (root = studio.getRoot()) => listSourceOrders(root).find(({ data }) => data.kind === 'event')!;
  studio.show((project) => (
    <SourceOrderEditor
      {...{ project, root: project.rootBoard }}
      kind="event"
      edited={eventIn(project.rootBoard)}
      parent={undefined}
      isBusy={false}
      onBusy={() => {}}
      onSaved={() => {}}
      onCancel={() => {}}
      onReopen={() => {}}
    />
  ));
  await page.getByLabelText('Titel').fill('Alte Brücke');
  const data: SourceEvent = {
    ...input.data,
    participant: 'Stadt und Reederei',
    direction: 'connecting',
    level: 'Ort',
    effect: 'Handel',
  };
  studio.setRoot(saveSourceOrder(studio.getRoot(), { ...input, data, start: '1889-04-01' }, made.ref).root);
  await page.getByRole('button', { name: 'Speichern' }).click();
  await expect.poll(() => eventIn().node.text).toBe('Alte Brücke');
  expect(eventIn()).toMatchObject({ node: { start: '1889-04-01', body: 'Gebaut' }, data });
});
