import { expect, test } from 'vitest';
import { listUploads } from '../../model/collection/top-level-elements';
import { renameNode } from '../../model/element/rename-node';
import { functionalWorkspaceOf } from '../../model/records/functional-workspace';
import { BOARD_LIMITS } from '../../model/records/limits';
import { boardOf, element } from '../../testing/boards';
import { propsFor } from '../../testing/studio-for';
import { unreadableFile } from '../../testing/unreadable-file';
import { noticeInSight, notices } from '../../ui/notices/notices';
import { type ImportProgress, type ImportTarget, importFiles } from './import-files';
import { reportImport } from './import-notice';

const FILES = [
  new File(['Brot und Milch'], 'liste.txt'),
  new File(['MZ'], 'setup.exe'),
  new File(['Datum;Betrag\n2026-01-02;12,50'], 'ausgaben.csv'),
];

function project() {
  const studio = propsFor(boardOf('garden', [element('beet')]));
  const progress: ImportProgress[] = [];
  const bring = (target: ImportTarget = {}, meanwhile = () => {}) =>
    importFiles(studio.props(), FILES, target, (step) => {
      progress.push(step);
      if (step.done === 2) meanwhile();
    });
  const titles = () => listUploads(studio.getRoot()).map(({ title }) => title);
  return { studio, progress, bring, titles };
}

test('files are added together in one undo step, and a refused one doesn’t affect the others', async () => {
  const { studio, progress, bring, titles } = project();
  const change = () => studio.commit(renameNode(studio.getRoot(), { boardId: 'garden', nodeId: 'beet' }, 'Hochbeet'));
  expect(await bring({ material: 'documents' }, change)).toMatchObject({
    added: ['liste.txt', 'ausgaben.csv'],
    known: [],
    refused: [{ name: 'setup.exe', code: 'file-type' }],
  });
  expect(progress.map(({ done, name, refused }) => [done, name, ...refused.map((file) => file.name)])).toEqual([
    [0, 'liste.txt'],
    [1, 'setup.exe'],
    [2, 'ausgaben.csv', 'setup.exe'],
  ]);
  expect(titles()).toEqual(['liste.txt', 'ausgaben.csv']);
  const { records } = functionalWorkspaceOf(studio.getRoot());
  expect(Object.values(records).map(({ orderMaterial }) => orderMaterial)).toEqual(['documents', 'documents']);
  // Changes made meanwhile are kept.
  expect(studio.getBoard().nodes[0]?.text).toBe('Hochbeet');

  studio.undo();
  expect(titles()).toEqual([]);
  expect(studio.getBoard().nodes[0]?.text).toBe('Hochbeet');
});

test('files picked for one project are never added to another', async () => {
  const { studio, bring, titles } = project();
  const { refused } = await bring({}, () => studio.setRoot(boardOf('kitchen', [])));
  expect(refused.map(({ name }) => name).toSorted()).toEqual(['ausgaben.csv', 'liste.txt', 'setup.exe']);
  expect(titles()).toEqual([]);
});

test('reports added files, or a hint when a file is too large or the project is full', async () => {
  document.documentElement.lang = 'de';
  const toldOf = async (files: readonly File[], root = boardOf('garden', []), studio = propsFor(root)) => {
    await reportImport(await importFiles(studio.props(), files, {}, () => {}), studio.props());
    const { text, more } = noticeInSight(notices.getState())!;
    return `${text} ${more ?? ''}`;
  };
  expect(await toldOf([FILES[0]!])).toMatch(/ · liste\.txt $/);
  const studio = propsFor(boardOf('garden', []));
  expect(await toldOf([FILES[0]!, FILES[2]!], undefined, studio)).toMatch(/^Hochgeladen · 2 /);
  const copy = new File([FILES[0]!], 'kopie.txt', { type: 'text/plain' });
  expect(await toldOf([copy], undefined, studio)).toMatch(/^Liegt bei deinen Elementen · liste $/);
  expect(noticeInSight(notices.getState())?.action).toBeUndefined();
  const event = ['BEGIN:VEVENT', 'DTSTART:20260401', 'END:VEVENT'];
  const calendar = new File([['BEGIN:VCALENDAR', ...event, ...event].join('\n')], 'schule.ics');
  expect(await toldOf([calendar])).toMatch(/^Hochgeladen · schule\.ics Eine Datei mit mehreren Terminen/);
  expect(await toldOf([calendar, FILES[1]!])).toMatch(/setup\.exe.*\n\W*schule\.ics\W+Eine Datei mit mehreren/);
  const cancelled = new File([['BEGIN:VCALENDAR', 'METHOD:CANCEL', ...event].join('\n')], 'absage.ics');
  expect(await toldOf([calendar, cancelled])).toMatch(
    /schule\.ics\W+Eine Datei mit mehreren.*\n\W*absage\.ics\W+Dieser Termin ist abgesagt/,
  );
  const video = Object.defineProperty(new File(['mp4'], 'ferien.mp4'), 'size', { value: BOARD_LIMITS.file + 1 });
  expect(await toldOf([video])).toMatch(/ferien\.mp4 .*20 MB/);
  expect(await toldOf([FILES[1]!])).toMatch(/setup\.exe .*JPG/);
  const backup = new File(['{}'], 'Garten.ruv (1).json');
  expect(await toldOf([backup])).toMatch(/^Hochgeladen · .* Ein ganzes Projekt öffnest du unter/);
  Object.defineProperty(backup, 'size', { value: BOARD_LIMITS.file + 1 });
  expect(await toldOf([backup])).toMatch(/20 MB.*\nEin ganzes Projekt öffnest du unter/);
  expect(await toldOf([unreadableFile('fern.jpg')])).toMatch(/fern\.jpg .*noch nicht auf diesem Gerät/);

  const head = 'data:image/png;base64,';
  const src = head + 'A'.repeat(BOARD_LIMITS.total - head.length - 2);
  const full = boardOf('garden', [], { assets: { photo: { id: 'photo', name: 'a.png', mime: 'image/png', src } } });
  expect(await toldOf([FILES[0]!, video], full)).toMatch(
    /ferien\.mp4, liste\.txt .*ferien\.mp4\W+Eine Datei.*20 MB.*\n.*liste\.txt\W+Dieses Projekt ist voll/,
  );
  expect(noticeInSight(notices.getState())).toMatchObject({
    action: { label: 'Platz schaffen' },
    otherAction: { label: 'Schließen' },
    untilChange: true,
  });
});
