import { expect, onTestFinished, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import '../ui/styles/index.css';
import { installAndroid } from '../../platform/android/stand-in';
import { addDays, localDateOf, localTime, utcText } from '../base/dates';
import { textForLocale } from '../base/languages';
import { CONTENT_RECOGNITION_SOURCE, PDF_PAGE_SOURCE } from '../content/vocabulary/element-provenance';
import { createOperation } from '../model/blocks/registry';
import { definitionNodeFields } from '../model/edit/definition-nodes';
import { editStandardElement } from '../model/element/edit-element';
import { setArchived } from '../model/element/marks';
import { setStandardRecord, standardRecordOf } from '../model/element/standard-record';
import { readFileAsset } from '../model/files/board-asset';
import { functionDefinitions } from '../model/graph/function-definitions';
import { DEFAULT_ELEMENT_PRESENTATION } from '../model/records/element-presentation';
import { sourceOrderRelation } from '../model/sources/source-orders';
import { LocaleProvider } from '../shell/language/locale';
import { readStoredJson } from '../shell/stored';
import { boardOf, element, projectOf } from '../testing/boards';
import { makePdf } from '../testing/make-pdf';
import river from '../testing/river.webm?url';
import { show } from '../testing/show';
import { studioFor } from '../testing/studio-for';
import { noticeInSight, notices } from '../ui/notices/notices';
import { EditSheet } from '../ui/records/edit-sheet';
import type { TilesViewProps } from '../ui/tiles-view-props';
import { ElementPanel } from './element-panel';

const unused = {
  onOpenMap() {},
  onEdit() {},
  onOrder() {},
  project: { getRoot: () => boardOf('garden', []), onDocumentChange: () => undefined as never },
};
const film = { boardId: 'garden', nodeId: 'film' };

test('a video continues at its last position, and restarts after its end', async () => {
  const file = new File([await (await fetch(river)).blob()], 'river.webm', { type: 'video/webm' });
  const asset = { ...(await readFileAsset(file)), id: 'a' };
  const root = boardOf('garden', [element('film', { assetId: 'a' })], { assets: { a: asset } });
  const panel = (isOpen: boolean) => (
    <ElementPanel {...unused} root={root} element={isOpen ? film : undefined} onOpen={() => {}} onClose={() => {}} />
  );
  const { place, update } = show(panel(false));
  const open = async () => {
    update(panel(true));
    const player = place.querySelector('video')!;
    await vi.waitFor(() => expect(player.readyState >= player.HAVE_FUTURE_DATA && !player.seeking).toBe(true));
    return player;
  };
  const leaveAt = async (time: number) => {
    const player = await open();
    await vi.waitFor(() => {
      // Again, since on a busy machine the player may only now go to its last position.
      if (!player.seeking) player.currentTime = time;
      expect(readStoredJson('korvo_playback:garden:film', 0)).toBe(Math.min(time, player.duration));
    });
    update(panel(false));
  };

  await leaveAt(1.2);
  await vi.waitFor(async () => expect((await open()).currentTime).toBe(1.2));
  update(panel(false));
  await leaveAt(99);
  expect((await open()).currentTime).toBe(0);
});

test('a long text opens where it says what was searched for, and at its beginning when its name says it', () => {
  const body = `${'Am Zaun wächst Salat.\n\n'.repeat(100)}Im Schilf sitzt der Frosch.${'\n\nAm Zaun.'.repeat(100)}`;
  const root = boardOf('garden', [element('pond', { text: 'Am Teich', body })]);
  const panel = (query: string) => (
    <ElementPanel
      key={query}
      {...unused}
      {...{ root, query }}
      element={{ boardId: 'garden', nodeId: 'pond' }}
      onOpen={() => {}}
      onClose={() => {}}
    />
  );
  const { place, update } = show(panel('frosch schilf'));
  const sentence = () => page.getByText('Im Schilf sitzt der Frosch.').element().getBoundingClientRect();
  expect(sentence().top).toBeGreaterThan(0);
  expect(sentence().bottom).toBeLessThan(innerHeight);
  expect([...CSS.highlights.get('found')!].join()).toBe('Schilf sitzt der Frosch.');
  update(panel('teich'));
  expect(sentence().top).toBeGreaterThan(innerHeight);
  expect(place.querySelector('dialog')).toBeTruthy();
});

test('a panel closes when its element is deleted, also with an old history entry', () => {
  const onClose = vi.fn();
  const panel = (element: unknown) => (
    <ElementPanel
      {...unused}
      root={boardOf('garden', [])}
      element={element as typeof film}
      onOpen={() => {}}
      onClose={onClose}
    />
  );
  const { update } = show(panel(undefined));
  expect(onClose).not.toHaveBeenCalled();
  for (const gone of [film, { boardId: 7 }]) {
    onClose.mockClear();
    update(panel(undefined));
    update(panel(gone));
    expect(onClose).toHaveBeenCalledOnce();
  }
  expect(document.querySelector('dialog')).toBeNull();
});

test.each([
  ['in German', 'de', { moment: new Date(2027, 1, 3, 9, 30).toISOString() }, '3. Februar 2027 · 09:30'],
  ['as a whole day in English', 'en', { start: '2027-02-03' }, '3 February 2027'],
] as const)('an appointment shows its time, %s', async (_, locale, node, text) => {
  const root = projectOf({ dentist: { node } });
  const dentist = { boardId: 'root', nodeId: 'dentist' };
  show(
    <LocaleProvider initial={locale}>
      <ElementPanel {...unused} root={root} element={dentist} onOpen={() => {}} onClose={() => {}} />
    </LocaleProvider>,
  );
  await expect.element(page.getByText(text, { exact: true })).toBeVisible();
});

test('a concept shows its drawing and its meaning in the person’s language, a symbol its sign', async () => {
  const time = functionDefinitions().find(({ key }) => key === 'zeit')!;
  const root = boardOf('garden', [
    element('time', definitionNodeFields(time, 'de', boardOf('garden', []))),
    element('sun', { symbol: '☀', text: 'Sonne' }, 'symbol'),
  ]);
  const panel = (nodeId: string) => (
    <LocaleProvider initial="en">
      <ElementPanel
        {...unused}
        root={root}
        element={{ boardId: 'garden', nodeId }}
        onOpen={() => {}}
        onClose={() => {}}
      />
    </LocaleProvider>
  );
  const { place, update } = show(panel('time'));
  await expect.element(page.getByText(textForLocale(time.definition, 'en'))).toBeVisible();
  expect(place.querySelector('.k-opened .vx-node-ruv svg')).not.toBeNull();
  update(panel('sun'));
  await expect.element(page.getByText('☀')).toBeVisible();
});

test('an element stays while there is a thought about it, and a notice says why', async () => {
  const thought = element('thought', { noteFor: { board: 'garden', element: 'soup' } });
  const root = boardOf('garden', [element('soup'), thought]);
  const onDocumentChange = vi.fn();
  show(
    <ElementPanel
      {...unused}
      project={{ ...unused.project, getRoot: () => root, onDocumentChange }}
      root={root}
      element={{ boardId: 'garden', nodeId: 'soup' }}
      onOpen={() => {}}
      onClose={() => {}}
    />,
  );
  await page.getByRole('button', { name: 'Entfernen' }).click();
  await expect.poll(() => noticeInSight(notices.getState())?.text).toMatch(/Gedanken|thought/);
  expect(onDocumentChange).not.toHaveBeenCalled();
});

test('what lies in the archive says so', async () => {
  const bill = { boardId: 'root', nodeId: 'bill' };
  const root = setArchived(projectOf({ bill: {} }), bill, true);
  show(<ElementPanel {...unused} root={root} element={bill} onOpen={() => {}} onClose={() => {}} />);
  await expect.element(page.getByText('Archiv', { exact: true })).toBeVisible();
});

test('a payment that was read in a PDF says that it is paid, above its file', async () => {
  const src = `data:application/pdf;base64,${btoa(makePdf([{ text: 'Rechnung' }]))}`;
  const [file, payment] = ['file', 'payment'].map((nodeId) => ({ boardId: 'root', nodeId }));
  const recognized = { version: 1, kind: 'transaction', originSource: CONTENT_RECOGNITION_SOURCE } as const;
  const unpaid = projectOf(
    {
      file: { node: { assetId: 'a', kind: 'file' } },
      payment: {
        node: { body: '119,00 € · aus der Datei gelesen' },
        record: { element: { ...recognized, visibility: 'personal', sourceRef: file! } },
      },
    },
    { assets: { a: { id: 'a', name: 'rechnung.pdf', mime: 'application/pdf', src } } },
  );
  const root = setStandardRecord(unpaid, payment!, { finance: { amount: 119, paid: true } });
  show(<ElementPanel {...unused} root={root} element={payment} onOpen={() => {}} onClose={() => {}} />);
  await expect.element(page.getByText('Bezahlt', { exact: true })).toBeVisible();
});

test('a function shows what it has worked out', async () => {
  const operation = { ...createOperation('calculate'), outputs: { out: 378 } };
  const root = projectOf({ price: { node: { operation } } });
  const price = { boardId: 'root', nodeId: 'price' };
  show(<ElementPanel {...unused} root={root} element={price} onOpen={() => {}} onClose={() => {}} />);
  await expect.element(page.getByText('378')).toBeVisible();
});

test('a list is ticked off where it opens', async () => {
  const studio = studioFor(projectOf({ Koffer: { node: { kind: 'list', body: '[ ] Hut\n[x] Schuhe' } } }));
  const bag = { boardId: 'root', nodeId: 'Koffer' };
  studio.show(({ rootBoard, ...project }) => (
    <ElementPanel {...unused} project={project} root={rootBoard} element={bag} onOpen={() => {}} onClose={() => {}} />
  ));
  await page.getByRole('button', { name: 'Hut' }).click();
  expect(studio.getRoot().nodes[0]!.body).toBe('[x] Hut\n[x] Schuhe');
});

test.each([
  ['is open again when one wants it', 'none', 'Wieder öffnen'],
  ['that repeats is open on its next day, with a way back', 'weekly', 'Rückgängig'],
] as const)('an opened task is ticked off, and one %s', async (_, recurrence, back) => {
  document.documentElement.lang = 'de';
  const today = localDateOf(Date.now());
  const water = { boardId: 'root', nodeId: 'water' };
  const root = projectOf({ water: { node: { kind: 'task', start: today } } });
  const studio = studioFor(setStandardRecord(root, water, { recurrence }));
  const node = () => studio.getRoot().nodes[0]!;
  studio.show(({ rootBoard, ...project }) => (
    <ElementPanel {...unused} project={project} root={rootBoard} element={water} onOpen={() => {}} onClose={() => {}} />
  ));
  await page.getByRole('button', { name: 'Erledigen' }).click();
  const ticked = recurrence === 'none' ? { status: 'done' } : { status: 'open', start: addDays(today, 7) };
  expect(node()).toMatchObject(ticked);
  await page.getByRole('button', { name: back }).click();
  expect(node()).toMatchObject({ status: 'open', start: today });
});

test('a tool from the workshop works where it was put, and keeps its result in the project', async () => {
  document.documentElement.lang = 'de';
  const element = { version: 1, kind: 'text', visibility: 'personal', importId: 'catalogue:public-water' } as const;
  const studio = studioFor(projectOf({ Wasser: { record: { element } } }));
  const water = { boardId: 'root', nodeId: 'Wasser' };
  studio.show(({ rootBoard, ...project }) => (
    <ElementPanel {...unused} project={project} root={rootBoard} element={water} onOpen={() => {}} onClose={() => {}} />
  ));
  await page.getByRole('button', { name: 'Als Element speichern' }).click();
  expect(studio.getRoot().nodes).toHaveLength(2);
  await page.getByRole('button', { name: 'Rückgängig' }).click();
  expect(studio.getRoot().nodes).toHaveLength(1);
});

test('a folder lists its contents and opens them', async () => {
  const members = ['bread', 'dairy'].map((nodeId) => ({ boardId: 'root', nodeId }));
  const folder = (...inside: typeof members) => ({
    record: {
      orderFolder: { work: null },
      orderFolderViews: [{ work: null, members: inside, excluded: [] }],
    },
  });
  // Imported folders may contain each other.
  const shop = { boardId: 'root', nodeId: 'shop' };
  const root = projectOf({ shop: folder(...members), bread: { categories: ['notes'] }, dairy: folder(shop) });
  const onOpen = vi.fn();
  show(<ElementPanel {...unused} root={root} element={shop} onOpen={onOpen} onClose={() => {}} />);
  const rows = page.getByRole('listitem').getByRole('button');
  await vi.waitFor(() =>
    expect(rows.elements().map((row) => row.textContent)).toEqual(['breadNotiz', 'dairyOrdner · 1 Element']),
  );
  await rows.nth(1).click();
  expect(onOpen).toHaveBeenCalledExactlyOnceWith(members[1]);
});

test('an app of the phone starts, unless the phone doesn’t know it', async () => {
  document.documentElement.lang = 'de';
  window.__PLEXA_ANDROID__ = true;
  onTestFinished(() => {
    window.__PLEXA_ANDROID__ = false;
    window.KorvoNative = undefined;
  });
  const { requests } = installAndroid();
  const sheetOf = (devicePackage: string) => {
    const app = element('app', { elementPresentation: { ...DEFAULT_ELEMENT_PRESENTATION, devicePackage } });
    const ref = { boardId: 'root', nodeId: 'app' };
    return (
      <ElementPanel {...unused} root={boardOf('root', [app])} element={ref} onOpen={() => {}} onClose={() => {}} />
    );
  };
  const { update } = show(sheetOf('example.device.maps'));
  const button = page.getByRole('button', { name: 'Öffnen' });
  await button.click();
  await vi.waitFor(() =>
    expect(requests.at(-1)).toMatchObject({ type: 'device-launch', package: 'example.device.maps' }),
  );
  update(sheetOf('example.device.gone'));
  await button.click();
  await vi.waitFor(() => expect(requests.at(-1)!.type).toBe('device-apps'));
  await expect.poll(() => noticeInSight(notices.getState())?.text).toContain('nicht geklappt');
  expect(requests.filter(({ type }) => type === 'device-launch')).toHaveLength(1);
});

test('a contact shows how to reach it, can be corrected, and is deleted with a way back', async () => {
  document.documentElement.lang = 'de';
  const ada = { boardId: 'root', nodeId: 'ada' };
  const record = { contact: { phone: '+٤٩ ٣٠ 1234', email: 'ada@example.org', organization: 'Chor' } };
  const studio = studioFor(setStandardRecord(projectOf({ ada: {} }), ada, record));
  const onEdit = vi.fn();
  studio.show(({ rootBoard, ...project }) => (
    <ElementPanel
      {...unused}
      {...{ project, onEdit }}
      root={rootBoard}
      element={ada}
      onOpen={() => {}}
      onClose={() => {}}
    />
  ));
  await expect.element(page.getByRole('link', { name: '+49 30 1234' })).toHaveAttribute('href', 'tel:+49301234');
  await expect.element(page.getByRole('link', { name: 'ada@example.org' })).toBeVisible();
  await expect.element(page.getByText('Chor')).toBeVisible();
  await page.getByRole('button', { name: 'Bearbeiten' }).click();
  expect(onEdit).toHaveBeenCalledExactlyOnceWith(ada, false);
  await page.getByRole('button', { name: 'Entfernen' }).click();
  expect(studio.getRoot().nodes).toEqual([]);
  await page.getByRole('button', { name: 'Rückgängig' }).click();
  expect(studio.getRoot().nodes).toHaveLength(1);
});

test('what the app or a catalogue has brought can’t be changed in its sheet', () => {
  const element = { version: 1, kind: 'link', visibility: 'public', importId: 'catalogue:x' } as const;
  const root = projectOf({ site: { record: { collectionState: 'installed', element } } });
  const site = { boardId: 'root', nodeId: 'site' };
  show(<ElementPanel {...unused} root={root} element={site} onOpen={() => {}} onClose={() => {}} />);
  expect(page.getByRole('button', { name: 'Entfernen' }).elements()).toEqual([]);
});

test('the form for a weekly appointment that is over has its next date', async () => {
  const today = localDateOf(Date.now());
  const moment = utcText(localTime(addDays(today, -6), '18:00'));
  const yoga = { boardId: 'root', nodeId: 'yoga' };
  const root = setStandardRecord(boardOf('root', [element('yoga', { moment })]), yoga, { recurrence: 'weekly' });
  show(<EditSheet {...unused.project} root={root} element={yoga} onClose={() => {}} onReopen={() => {}} />);
  await expect.element(page.getByLabelText('Tag', { exact: true })).toHaveValue(addDays(today, 1));
  await expect.element(page.getByLabelText('Uhrzeit')).toHaveValue('18:00');
});

test('a form leaves alone what was changed elsewhere since it opened', async () => {
  const bill = { boardId: 'garden', nodeId: 'bill' };
  const unpaid = { finance: { amount: 780, direction: 'income' } } as const;
  const dated = boardOf('garden', [element('bill', { text: 'Miete', start: '2026-04-01' })]);
  const studio = studioFor(setStandardRecord(dated, bill, unpaid));
  studio.show((project) => (
    <EditSheet {...project} root={project.rootBoard} element={bill} onClose={() => {}} onReopen={() => {}} />
  ));
  await expect.element(page.getByRole('combobox', { name: 'Art' })).toHaveValue('income');
  await page.getByLabelText('Betrag').fill('790,50');
  const changed = editStandardElement(studio.getRoot(), bill, { text: 'Miete im Mai', start: '2026-05-01' });
  studio.setRoot(
    setStandardRecord(changed, bill, { recurrence: 'monthly', finance: { ...unpaid.finance, paid: true } }),
  );
  await page.getByRole('button', { name: 'Speichern' }).click();
  expect(studio.getRoot().nodes).toMatchObject([{ text: 'Miete im Mai', start: '2026-05-01' }]);
  expect(standardRecordOf(studio.getRoot(), bill)).toMatchObject({
    recurrence: 'monthly',
    finance: { amount: 790.5, direction: 'income', paid: true },
  });
});

test('what is put into the calendar gets a date there, however long ago', async () => {
  const letter = { boardId: 'garden', nodeId: 'letter' };
  const studio = studioFor(boardOf('garden', [element('letter', { text: 'Brief' })]));
  studio.show((project) => (
    <EditSheet {...project} root={project.rootBoard} element={letter} onClose={() => {}} onReopen={() => {}} />
  ));
  const date = page.getByLabelText('Tag', { exact: true });
  await expect.element(page.getByLabelText('Titel')).toHaveValue('Brief');
  expect(date.elements().filter((field) => field.checkVisibility())).toEqual([]);
  await page.getByText('Zuordnungen').click();
  await page.getByLabelText('Kalender').click();
  await date.fill('1911-03-12');
  await page.getByRole('button', { name: 'Speichern' }).click();
  expect(studio.getRoot().nodes).toMatchObject([{ text: 'Brief', start: '1911-03-12' }]);
});

test('what is put into the finances gets a field for its sum, and can be paid where it is opened', async () => {
  const photo = { boardId: 'garden', nodeId: 'photo' };
  const studio = studioFor(boardOf('garden', [element('photo', { text: 'Rechnung' })]));
  const form = (project: TilesViewProps) => (
    <EditSheet {...project} root={project.rootBoard} element={photo} onClose={() => {}} onReopen={() => {}} />
  );
  const save = page.getByRole('button', { name: 'Speichern' });
  const record = () => standardRecordOf(studio.getRoot(), photo);

  const first = studio.show(form);
  await page.getByText('Zuordnungen').click();
  await page.getByLabelText('Finanzen').click();
  await expect.element(page.getByLabelText('Betrag')).toBeInViewport({ ratio: 1 });
  await save.click();
  expect(record()).toMatchObject({ categories: ['finance'] });
  expect(record()).not.toHaveProperty('finance');
  first.update(null);

  const second = studio.show(form);
  await page.getByLabelText('Betrag').fill('84,20');
  await save.click();
  expect(record().finance).toMatchObject({ amount: 84.2 });
  second.update(null);

  studio.show((project) => (
    <ElementPanel
      {...unused}
      root={project.rootBoard}
      project={project}
      element={photo}
      onOpen={() => {}}
      onClose={() => {}}
    />
  ));
  await page.getByRole('button', { name: 'Als bezahlt markieren' }).click();
  expect(record().finance).toMatchObject({ amount: 84.2, paid: true });
});

test('a form stays while there is typed text in it, and makes the element anew when that was deleted elsewhere', async () => {
  const onClose = vi.fn();
  const dated = boardOf('garden', [element('film', { text: 'Fluss', body: 'Ufer', start: '2027-02-03' })]);
  const studio = studioFor(dated);
  studio.show((project) => (
    <EditSheet {...project} root={project.rootBoard} element={film} onClose={onClose} onReopen={() => {}} />
  ));
  const title = page.getByLabelText('Titel');
  await title.fill('Der Fluss');
  studio.setRoot(boardOf('garden', []));
  await expect.element(page.getByRole('status')).toHaveTextContent('gelöscht');
  await expect.element(title).toHaveValue('Der Fluss');
  await page.getByRole('button', { name: 'Speichern' }).click();
  expect(studio.getRoot().nodes).toMatchObject([{ text: 'Der Fluss', body: 'Ufer', start: '2027-02-03' }]);
  expect(onClose).toHaveBeenCalledOnce();
});

test('an element that is deleted elsewhere closes with a word, and one that is deleted here with the way back', async () => {
  const stones = boardOf('garden', [element('film', { text: 'Fluss' }), element('stone', { text: 'Stein' })]);
  const studio = studioFor(stones);
  studio.show((project) => (
    <ElementPanel
      {...unused}
      root={project.rootBoard}
      project={project}
      element={film}
      onOpen={() => {}}
      onClose={() => {}}
    />
  ));
  const notice = page.getByText('Entfernt · Fluss');
  studio.setRoot({ ...stones, nodes: stones.nodes.slice(1) });
  await expect.element(notice).toBeVisible();
  studio.setRoot(stones);
  await page.getByRole('button', { name: 'Entfernen' }).click();
  await expect.element(page.getByRole('button', { name: 'Rückgängig' })).toBeVisible();
});

test('a saved page says that its work is gone', async () => {
  const standard = { version: 1, kind: 'document', visibility: 'personal', originSource: PDF_PAGE_SOURCE } as const;
  const root = projectOf({ page: { record: { element: { ...standard, sourceLocator: 'page:2' } } } });
  const ref = { boardId: 'root', nodeId: 'page' };
  show(<ElementPanel {...unused} root={root} element={ref} onOpen={() => {}} onClose={() => {}} />);
  await expect.element(page.getByRole('alert')).toHaveTextContent('Die Quelle dieser Seite ist nicht verfügbar.');
});

test('a source says what is known about it, and a fact opens its original at the cited page', async () => {
  const sourceOrder = {
    kind: 'fact',
    review: 'checked',
    issuer: 'Hafenverlag',
    locator: 'S. 2',
    sourceDate: '2024-03-01',
    medium: 'document',
  } as const;
  const event = {
    kind: 'event',
    end: '2024-03-09',
    participant: 'Die Stadt',
    context: '',
    level: '',
    direction: 'open',
    effect: 'Mehr Schiffe',
  } as const;
  const scan = { boardId: 'root', nodeId: 'scan' };
  const src = `data:application/pdf;base64,${btoa(makePdf([{ text: 'Hafen' }, { text: 'Kran' }]))}`;
  const pdf = { id: 'pdf', name: 'chronik.pdf', mime: 'application/pdf', src };
  const standard = { version: 1, kind: 'text', visibility: 'personal' } as const;
  const root = projectOf(
    {
      chronik: {
        record: { sourceOrder, element: { ...standard, relations: [sourceOrderRelation('evidence', scan)] } },
      },
      bau: { record: { sourceOrder: event } },
      scan: { node: { assetId: 'pdf' } },
    },
    { assets: { pdf } },
  );
  const panel = (nodeId: string) => (
    <ElementPanel {...unused} root={root} element={{ boardId: 'root', nodeId }} onOpen={() => {}} onClose={() => {}} />
  );
  const { update } = show(panel('chronik'));
  await expect.element(page.getByText('Hafenverlag')).toBeVisible();
  await expect.element(page.getByText('S. 2')).toBeVisible();
  await page.getByRole('button', { name: 'Original öffnen' }).click();
  await expect.element(page.getByRole('spinbutton', { name: 'Seite' })).toHaveValue(2);
  await page.getByRole('button', { name: 'Schließen' }).last().click();
  update(panel('bau'));
  await expect.element(page.getByText('Mehr Schiffe')).toBeVisible();
  await expect.element(page.getByText('09.03.2024')).toBeVisible();
});

test('an opened element says that it is locked, and can be paid before it is unlocked and corrected', async () => {
  const bill = { boardId: 'garden', nodeId: 'bill' };
  const locked = boardOf('garden', [element('bill', { text: 'Miete', start: '2027-04-01', locked: true })]);
  const studio = studioFor(setStandardRecord(locked, bill, { finance: { amount: 780, direction: 'expense' } }));
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  let isForm = true;
  studio.show((project) => {
    const opened = { root: project.rootBoard, element: bill, onClose() {} };
    return isForm ? (
      <EditSheet {...project} {...opened} onReopen={() => {}} />
    ) : (
      <ElementPanel {...unused} {...opened} project={project} onOpen={() => {}} />
    );
  });
  const title = page.getByLabelText('Titel');
  await expect.element(title).toHaveAttribute('readonly');
  await page.getByLabelText('Bezahlt').click();
  // What shows next
  isForm = false;
  await button('Speichern').click();
  expect(standardRecordOf(studio.getRoot(), bill).finance?.paid).toBe(true);

  await expect.element(page.getByText('Gesperrt')).toBeVisible();
  await expect.element(button('Entfernen')).not.toBeInTheDocument();
  await button('Entsperren').click();
  await expect.element(button('Entfernen')).toBeVisible();
  await expect.element(page.getByText('Gesperrt')).not.toBeInTheDocument();
  expect(studio.getRoot().nodes[0]).toMatchObject({ text: 'Miete', start: '2027-04-01', locked: false });
});
