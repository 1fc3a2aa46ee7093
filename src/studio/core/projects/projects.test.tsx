import { deleteDB } from 'idb';
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { studioLabel } from '../../../content/texts/studio-labels';
import { overlaps } from '../../../model/board/geometry';
import { flattenBoardTree } from '../../../model/board/tree';
import { OWN_SITE_ENTRY } from '../../../model/catalogue/own-site';
import { boardTreeToGraph } from '../../../model/convert/board-tree-to-graph';
import { elementEntries } from '../../../model/edit/element-index';
import { emptyStructure } from '../../../model/graph/structure';
import { STORED_LIMITS } from '../../../model/records/limits';
import { openLegacyBoardStore, openProjectStore } from '../../../model/store/databases';
import { draftStore } from '../../../shell/drafts';
import { prepareStorageKey } from '../../../shell/element-storage';
import { pageLocale } from '../../../shell/language/page-locale';
import { loadProject, newSaveSession, saveBoard } from '../../../shell/projects';
import { readStoredText, writeStoredText } from '../../../shell/stored';
import { homepageKey, readPlaneColours, storePlaneColour } from '../../../shell/workspace-records';
import { boardOf, element } from '../../../testing/boards';
import { privateProject } from '../../../testing/laws/private-project';
import december from '../../../testing/projects/december-2026.json';
import { unreadableFile } from '../../../testing/unreadable-file';
import { formKey } from '../../../ui/fields/use-kept-state';
import { noticeInSight, notices } from '../../../ui/notices/notices';
import { createStudio } from '../studio';

vi.mock('../../../model/convert/board-tree-to-graph', { spy: true });
vi.mock('../../../shell/projects', { spy: true });

const ACTIVE = 'korvo_plexa_active';

async function store(id: string, updatedAt: string, fields = {}): Promise<void> {
  await saveBoard(boardOf(id, [element('bed')], { updatedAt, ...fields }), newSaveSession());
}

beforeEach(async () => {
  await deleteDB('korvo-ruv-core');
  await store('garden', '2026-03-01T10:00:00.000Z');
  await store('kitchen', '2026-03-02T10:00:00.000Z');
  await store('pattern', '2026-03-03T10:00:00.000Z', { isTemplate: true });
});
afterEach(() => {
  localStorage.removeItem(ACTIVE);
  sessionStorage.clear();
  notices.setState({ waiting: [], passing: undefined });
});

async function start(save?: typeof saveBoard) {
  const studio = createStudio(save);
  await studio.projects.load();
  return { ...studio, ...studio.store };
}

test.each([
  ['the one that was open last', 'garden', 'garden'],
  ['the newest, when that is gone', 'attic', 'kitchen'],
  ['the newest, never a pattern', 'pattern', 'kitchen'],
  ['the newest, when nobody knows', '', 'kitchen'],
])('opens %s', async (_, active, opened) => {
  localStorage.setItem(ACTIVE, active);
  const { getRoot, getState } = await start();
  expect([getState().phase, getRoot().id, localStorage.getItem(ACTIVE)]).toEqual(['ready', opened, opened]);
  await vi.waitFor(() => expect(getState().projects.map(({ id }) => id)).toEqual(['pattern', 'kitchen', 'garden']));
});

test('when the browser has deleted the person’s work, a notice says so at each start until they begin anew', async () => {
  const lose = () => deleteDB('korvo-ruv-core');
  const startAgain = async () => {
    // Each start has to show its own.
    notices.setState({ waiting: [] });
    await start();
    return vi.waitFor(() => noticeInSight(notices.getState()) ?? Promise.reject(new Error('no notice')));
  };
  const startCalmly = async () => {
    notices.setState({ waiting: [] });
    const { getState } = await start();
    await vi.waitFor(() => expect(getState().phase).toBe('ready'));
    await new Promise((resolve) => setTimeout(resolve, 100));
    expect(noticeInSight(notices.getState())).toBeUndefined();
  };
  await startCalmly();
  await lose();
  expect(await startAgain()).toMatchObject({ waits: true, action: { label: 'Import' } });
  // What the app puts into an empty project is no new work.
  await saveBoard(boardOf('next', [element('site', { url: OWN_SITE_ENTRY.url }, 'link')]), newSaveSession());
  const notice = await startAgain();
  notice.otherAction!.run();
  await startCalmly();

  const session = newSaveSession();
  await saveBoard(boardOf('emptied', [element('bed')]), session);
  await saveBoard(boardOf('emptied', []), session);
  await lose();
  await startCalmly();
});

test('a reload opens what was open in this tab, not in another one', async () => {
  const { projects } = await start();
  await projects.switchProject('garden');
  localStorage.setItem(ACTIVE, 'kitchen');
  expect((await start()).getRoot().id).toBe('garden');
});

test('a project stored in December 2026 opens with everything in place, also what lay in removed orders', async () => {
  await (await openProjectStore()).put('projects', december);
  localStorage.setItem(ACTIVE, december.id);
  const { getRoot } = await start();
  const entries = elementEntries(getRoot());
  const on = (title: string) => entries.filter(({ board }) => board.title === title).map(({ node }) => node.text);
  expect([...on('Dezember'), '', ...on('Meine Karte'), '', ...on('Lieder')]).toEqual([
    ...['Zahnarzt', 'Meine Karte', 'Lieder', 'Rezept', 'Altes Rezept', 'Ute anrufen', 'Fahrrad', 'Blumen', 'Steuer'],
    ...['Zelt', 'Kocher', ''],
    ...['mikroskop.jpg', 'Kompost', 'architektur.jpg', ''],
    'Abendlied',
  ]);
  expect(getRoot().strokes).toHaveLength(4);

  const entry = (text: string) => entries.find(({ node }) => node.text === text)!;
  expect(entry('Zahnarzt').node.moment).toBe('2027-01-12T10:00:00.000Z');
  expect(entry('Steuer').node.status).toBe('done');
  expect(entry('Blumen')).toMatchObject({ node: { start: '2027-01-03' }, standard: { recurrence: 'weekly' } });
  expect(entry('Rezept').standard.favorite).toBe(true);
  expect(entry('Altes Rezept').standard.archived).toBe(true);
  expect(entry('Fahrrad').standard.finance).toMatchObject({ amount: 1428.5, currency: 'EUR' });
  expect(entry('Rezept').record.element?.relations).toMatchObject([{ target: entry('Ute anrufen').ref }]);
  const { node, board } = entry('architektur.jpg');
  expect(board.assets[node.assetId]?.name).toBe('architektur.jpg');
  const [tent, stove] = [entry('Zelt').node, entry('Kocher').node];
  expect([stove.x - tent.x, stove.y - tent.y]).toEqual([0, 210]);
});

test('damaged projects are named and not changed, and the others open', async () => {
  const damaged = { id: 'broken', updatedAt: '2026-03-04T10:00:00.000Z', revision: 3, graph: { nodes: 7 } };
  await (await openProjectStore()).put('projects', damaged);
  await (await openProjectStore()).put('catalog', { id: 'broken', title: 'Balkon' });
  localStorage.setItem(ACTIVE, 'broken');
  const { getRoot } = await start();
  expect(getRoot().id).toBe('kitchen');
  await vi.waitFor(() =>
    expect(noticeInSight(notices.getState())).toMatchObject({ text: expect.stringContaining('Balkon'), action: {} }),
  );
  expect(await (await openProjectStore()).get('projects', 'broken')).toEqual(damaged);

  // Once what is left of it was saved as a file, the person isn't told at each start.
  noticeInSight(notices.getState())!.action!.run();
  await vi.waitFor(() => expect(localStorage.getItem('korvo_damage_saved:projects:broken')).not.toBeNull());
  notices.setState({ passing: undefined });
  const { getState } = await start();
  await vi.waitFor(() => expect(getState().projects).toHaveLength(3));
  await import('./offer-broken');
  expect(noticeInSight(notices.getState())).toBeUndefined();
  localStorage.removeItem('korvo_damage_saved:projects:broken');
});

test('lost changes stay on the device when their file can’t be saved', async () => {
  const lost = { key: ['garden', 'damaged', 7], change: { value: 'Beete' } };
  await (await openProjectStore()).put('versions', lost);
  await start();
  await vi.waitFor(() => expect(noticeInSight(notices.getState())?.text).toContain('changes could'));
  const saving = vi.spyOn(URL, 'createObjectURL').mockImplementationOnce(() => {
    throw new Error('full');
  });
  onTestFinished(() => saving.mockRestore());
  noticeInSight(notices.getState())!.action!.run();
  await vi.waitFor(() => expect(saving).toHaveBeenCalled());
  expect(await (await openProjectStore()).get('versions', lost.key)).toEqual(lost);
});

test('when the open project is damaged, its old copy opens, and the person is told', async () => {
  await (await openLegacyBoardStore()).put('boards', boardOf('attic', [], { title: 'Speicher' }));
  await (await openProjectStore()).put('projects', { id: 'attic', updatedAt: '', revision: 3, graph: { nodes: 7 } });
  localStorage.setItem(ACTIVE, 'attic');
  expect((await start()).getRoot().title).toBe('Speicher');
  await vi.waitFor(() => expect(noticeInSight(notices.getState())?.text).toContain('Speicher'));
  await (await openLegacyBoardStore()).clear('boards');
});

test('a new project has the same id after a reload before its first save, unless a damaged record has it', async () => {
  await deleteDB('korvo-ruv-core');
  const { id } = (await start()).getRoot();
  expect((await start()).getRoot().id).toBe(id);
  await (await openProjectStore()).put('projects', { id, updatedAt: '', revision: 3, graph: { nodes: 7 } });
  expect((await start()).getRoot().id).not.toBe(id);
});

test('a project file of the maximum size can be imported', async () => {
  const { getRoot, files } = await start();
  const text = JSON.stringify(boardTreeToGraph(boardOf('attic', [], { title: 'Speicher' })));
  const fileOf = (size: number) => Object.defineProperty(new File([text], 'a.json'), 'size', { value: size });
  await files.importProjectFile(fileOf(STORED_LIMITS.bytes + 1));
  expect(getRoot().id).toBe('kitchen');
  await files.importProjectFile(fileOf(STORED_LIMITS.bytes));
  expect(getRoot().title).toBe('Speicher');
  expect(noticeInSight(notices.getState())?.text).toMatch(/ · Speicher$/);
});

test('a file of the open project opens beside it, and undo doesn’t lead from one into the other', async () => {
  const { getRoot, files, changeDocument, undo } = await start();
  const text = JSON.stringify(boardTreeToGraph(getRoot()));
  changeDocument({ ...getRoot(), title: 'Küche' });
  await files.importProjectFile(new File([text], 'a.json'));
  undo();
  expect(getRoot()).toMatchObject({
    id: expect.not.stringMatching('kitchen'),
    title: expect.stringMatching(/^kitchen/),
  });
  expect((await loadProject('kitchen'))!.title).toBe('Küche');
});

test('who gets the profile gets nothing private with it', async () => {
  const { setRoot, files } = await start();
  setRoot(privateProject().root);
  const given: File[] = [];
  Object.assign(navigator, { canShare: () => true, share: async (shared: ShareData) => given.push(...shared.files!) });
  onTestFinished(() => {
    for (const name of ['canShare', 'share'] as const) delete (navigator as Partial<Navigator>)[name];
  });
  await files.shareProfile();
  const text = await given[0]!.text();
  expect(text).toContain('Ich mag Rosen.');
  expect(text).not.toContain('geheim');
});

test('a project file that can’t be read isn’t called damaged', async () => {
  const { files } = await start();
  await files.importProjectFile(unreadableFile('a.json'));
  expect(noticeInSight(notices.getState())?.text).toContain('can’t be read');
});

test('a file that is chosen while the last project still loads stays open, and can be told from the others', async () => {
  const { files, projects, store: studio } = createStudio();
  const times = { createdAt: '2026-01-02T10:00:00.000Z', updatedAt: '2026-01-03T10:00:00.000Z' };
  const text = JSON.stringify(boardTreeToGraph(boardOf('attic', [], { title: 'garden', ...times })));
  await Promise.all([files.importProjectFile(new File([text], 'a.json')), projects.load()]);
  expect(studio.getRoot()).toMatchObject({ title: 'garden 2', ...times });
});

test('what is changed while another project is loading isn’t lost', async () => {
  const { getRoot, changeDocument, projects } = await start();
  const switching = projects.switchProject('garden');
  await vi.waitFor(() => expect(vi.mocked(loadProject)).toHaveBeenCalledWith('garden'));
  changeDocument({ ...getRoot(), title: 'Küche' });
  await switching;
  expect(getRoot().id).toBe('garden');
  expect((await loadProject('kitchen'))!.title).toBe('Küche');
});

test('a pack opens as a project', async () => {
  const { getRoot, files } = await start();
  const bed = { name: 'Beet', type: 'map', children: [{ name: 'Tomate', type: 'note', due: '2026-05-01' }] };
  const pack = { schemaVersion: 1, name: 'Garten', elements: [bed] };
  await files.importProjectFile(new File([JSON.stringify(pack)], 'a.json'));
  expect(getRoot()).toMatchObject({
    title: 'Garten',
    maps: [{ title: 'Beet', nodes: [{ text: 'Tomate', start: '2026-05-01' }] }],
  });
  await files.importProjectFile(new File([JSON.stringify({ ...pack, elements: [{ name: '' }] })], 'b.json'));
  expect(getRoot().title).toBe('Garten');
});

const LIST = { title: 'Wörter', relations: [] };
const words = (count: number) => Array.from({ length: count }, (_, at) => ({ id: `w${at}`, label: `Wort ${at}` }));

test('a file with more elements than a board can take opens with all of them', async () => {
  const { getRoot, files } = await start();
  await files.importProjectFile(new File([JSON.stringify({ ...LIST, nodes: words(450) })], 'a.json'));
  const added = flattenBoardTree(getRoot()).filter(({ node }) => node.text.startsWith('Wort'));
  expect([getRoot().title, added.length]).toEqual(['Wörter', 450]);
});

test('a project from another program that notes a version in its file isn’t taken for a pack', async () => {
  const { getRoot, files } = await start();
  await files.importProjectFile(new File([JSON.stringify({ ...LIST, schemaVersion: 3, nodes: words(2) })], 'a.json'));
  expect(getRoot().title).toBe('Wörter');
});

test('a package that is picked as a project goes into the open one, once', async () => {
  const { getRoot, files, undo } = await start();
  const lamp = {
    id: 'lamp',
    parent: null,
    title: 'Lampe',
    body: '',
    folder: true,
    kind: 'collection',
    color: '#ffffff',
  };
  const text = JSON.stringify({
    format: 'korvo-element',
    version: 1,
    root: 'lamp',
    items: [{ ...lamp, line: [] }],
    assets: [],
  });
  const pick = () => files.importProjectFile(new File([text], 'Lampe.korvo.json'));
  const names = () => getRoot().nodes.map((node) => node.text);
  await pick();
  await pick();
  expect(noticeInSight(notices.getState())?.text).toContain('installed already');
  expect(getRoot().id).toBe('kitchen');
  expect(names()).toEqual(['bed', 'Lampe']);
  undo();
  expect(names()).toEqual(['bed']);
});

test.each([
  [
    'an element pack',
    { schemaVersion: 2, name: 'P', elements: [{ name: 'Film', type: 'video' }] },
    'Film: the media link is missing.',
  ],
  [
    'a project',
    { title: 'P', nodes: [{ id: 'a', label: 'A', date: '2026-02-30' }], relations: [] },
    'The date is invalid.',
  ],
  [
    'a full order',
    {
      ...LIST,
      nodes: words(201),
      structure: {
        ...emptyStructure(),
        orders: [{ id: 'o', title: 'O', parent: '', boundary: '', x: 0, y: 0 }],
        memberships: Object.fromEntries(words(201).map(({ id }) => [id, 'o'])),
      },
    },
    'At most 200 elements per order',
  ],
  ['another file', { title: 'P' }, 'There is no project in this file'],
])('a notice names the fault of %s', async (_, content, sentence) => {
  const { files } = await start();
  await files.importProjectFile(new File([JSON.stringify(content)], 'a.json'));
  expect(noticeInSight(notices.getState())?.text).toContain(sentence);
});

test('when a fault of the app keeps a project from being saved, its file has all the work', async () => {
  document.documentElement.lang = 'de';
  const studio = await start();
  const stop = studio.autosave.start(document.body);
  vi.mocked(boardTreeToGraph).mockThrow(new TypeError('x is undefined'));
  const written = vi.spyOn(URL, 'createObjectURL');
  studio.changeDocument({ ...studio.getRoot(), nodes: [element('Lampe')] });
  await vi.waitFor(() => expect(noticeInSight(notices.getState())?.more).toContain('nicht an deinem Gerät'));
  noticeInSight(notices.getState())!.action!.run();
  await vi.waitFor(() => expect(written).toHaveBeenCalled());
  // Now the project can be left.
  await vi.waitFor(() => expect(studio.getState().tasks).toBe(0));
  await studio.projects.switchProject('garden');
  expect(studio.getRoot().id).toBe('garden');
  stop();
  vi.mocked(boardTreeToGraph).mockRestore();

  const next = await start();
  await next.files.importProjectFile(new File([written.mock.calls[0]![0] as Blob], 'kitchen.ruv.json'));
  expect(next.getRoot()).toMatchObject({ title: 'kitchen 2', nodes: [{ text: 'Lampe' }] });
});

test('the file of a project has no pictures and orders that were removed since it was opened', async () => {
  const { getRoot, changeDocument, files } = await start();
  const written = vi.spyOn(URL, 'createObjectURL');
  const replaced = { id: 'replaced', name: 'Fest.png', mime: 'image/png', src: 'data:image/png;base64,iVBORw0KGgo=' };
  changeDocument({ ...getRoot(), assets: { replaced }, maps: [boardOf('Trennung', [])] });
  await files.exportWorld();
  expect(await (written.mock.lastCall![0] as Blob).text()).not.toMatch(/Fest|Trennung/);
});

test('a project that can’t be saved is only closed after it was exported, and a notice leads there', async () => {
  localStorage.setItem(ACTIVE, 'garden');
  const { getRoot, getState, changeDocument, projects, files } = await start(() =>
    Promise.reject(new Error('storage')),
  );
  changeDocument({ ...getRoot(), title: 'Beete' });
  const writing = vi.spyOn(URL, 'createObjectURL').mockImplementationOnce(() => {
    throw new Error('full');
  });
  onTestFinished(() => writing.mockRestore());
  expect(await files.exportWorld()).toBe(false);
  await projects.switchProject('kitchen');
  expect(getRoot().title).toBe('Beete');
  // Also the notice of the failed save is shown by then.
  await import('../saving/save-notices');
  expect(noticeInSight(notices.getState())?.text).toBe(studioLabel('saveFirst', pageLocale()));
  noticeInSight(notices.getState())!.action!.run();
  await vi.waitFor(() => expect(getState().tasks).toBe(0));
  await projects.switchProject('kitchen');
  expect(getRoot().id).toBe('kitchen');
});

test('on a full device one can leave a project in which nothing was changed since it was made', async () => {
  localStorage.setItem(ACTIVE, 'garden');
  const { getRoot, getState, changeDocument, projects, files } = await start(() =>
    Promise.reject(new Error('storage')),
  );
  const text = JSON.stringify(boardTreeToGraph(boardOf('attic', [element('box')], { title: 'Dach' })));
  const ways = [
    () => files.importProjectFile(new File([text], 'a.json')),
    () => projects.openCopy(getRoot()),
    () => projects.openNew(),
  ];
  for (const open of ways) {
    await open();
    const { id } = getRoot();
    expect(id).not.toBe('garden');
    // Something that the app adds by itself.
    changeDocument({ ...getRoot(), nodes: [...getRoot().nodes, element('home')] }, 'join');
    await projects.switchProject('garden');
    expect(getRoot().id).toBe('garden');
    expect(getState().projects.map((project) => project.id)).not.toContain(id);
  }
  await projects.openNew();
  changeDocument({ ...getRoot(), title: 'Beete' });
  await projects.switchProject('garden');
  expect(getRoot().title).toBe('Beete');
});

test('on a full device the person’s version stays open when it is kept beside a newer one: nothing else has it', async () => {
  localStorage.setItem(ACTIVE, 'garden');
  const { getRoot, changeDocument, projects } = await start(() => Promise.reject(new Error('storage')));
  changeDocument({ ...getRoot(), title: 'Von hier' });
  await saveBoard({ ...(await loadProject('garden'))!, title: 'Von dort' }, newSaveSession());
  await projects.loadNewer();
  expect(getRoot().title).toBe('Von dort');
  noticeInSight(notices.getState())!.action!.run();
  await vi.waitFor(() => expect(getRoot().title).toBe('Von hier'));
  await projects.switchProject('kitchen');
  expect(getRoot().title).toBe('Von hier');
});

test('undo brings what was changed here into the newer version that was loaded', async () => {
  localStorage.setItem(ACTIVE, 'garden');
  const { getRoot, changeDocument, projects, undo } = await start();
  changeDocument({ ...getRoot(), background: 'cork' });
  await saveBoard({ ...(await loadProject('garden'))!, title: 'Von dort' }, newSaveSession());
  await projects.loadNewer();
  expect(getRoot()).toMatchObject({ title: 'Von dort', background: 'dots' });
  undo();
  expect(getRoot()).toMatchObject({ title: 'Von dort', background: 'cork' });
});

test('a project that was left with unsaved changes, after it was exported, is listed as it is stored', async () => {
  let isFull = false;
  const save: typeof saveBoard = (...given) => (isFull ? Promise.reject(new Error('storage')) : saveBoard(...given));
  const { getRoot, getState, changeDocument, projects, files } = await start(save);
  await projects.openNew(boardOf('cellar', [element('wine')], { title: 'Keller' }));
  changeDocument({ ...getRoot(), title: 'Weinkeller' });
  await projects.canLeave();
  isFull = true;
  changeDocument({ ...getRoot(), title: 'Vorrat' });
  await files.exportWorld();
  await projects.switchProject('garden');
  expect(getRoot().id).toBe('garden');
  await vi.waitFor(() => expect(getState().projects.map(({ title }) => title)).toContain('Weinkeller'));
});

test('what another tab saves is shown here, and the person’s own changes are kept', async () => {
  localStorage.setItem(ACTIVE, 'garden');
  const studio = createStudio();
  const stop = studio.start(document.body);
  const { getRoot, getState } = studio.store;
  await vi.waitFor(() => expect(getState().phase).toBe('ready'));
  const otherTab = new BroadcastChannel('korvo-project-saved');
  const saveThere = async (title: string) => {
    await saveBoard({ ...(await loadProject('garden'))!, title }, newSaveSession());
    otherTab.postMessage('garden');
  };
  studio.store.commit({ ...getRoot(), background: 'cork' });
  await vi.waitFor(() => expect(studio.autosave.isSaved()).toBe(true));
  for (const newer of ['Beete', 'Beete und Rasen']) {
    const view = { x: newer.length, y: 0, zoom: 1 };
    studio.store.moveView('garden', view);
    await saveThere(newer);
    await vi.waitFor(() => expect(getRoot().title).toBe(newer));
    expect(getRoot().view).toEqual(view);
    expect(studio.autosave.isSaved()).toBe(true);
  }
  // Undo takes back only what was done here.
  studio.store.undo();
  expect(getRoot()).toMatchObject({ title: 'Beete und Rasen', background: 'dots' });

  studio.store.commit({ ...getRoot(), title: 'Von hier' });
  await saveThere('Von dort');
  await vi.waitFor(() => expect(notices.getState().waiting.map(({ id }) => id)).toEqual(['conflict']));
  expect(getRoot().title).toBe('Von hier');
  otherTab.close();
  stop();
});

test.each(['before', 'while'])('what is written %s another tab’s version is loaded stays', async (moment) => {
  const { getRoot, commit, projects } = await start();
  await saveBoard({ ...getRoot(), title: 'Von dort' }, newSaveSession());
  const write = () => commit({ ...getRoot(), title: 'Von hier' });
  if (moment === 'before') write();
  const following = projects.followOtherTab();
  if (moment === 'while') write();
  await following;
  expect(getRoot().title).toBe('Von hier');
});

test('the elements of a file that says nothing about their places lie side by side', async () => {
  const { getRoot, files } = await start();
  const nodes = Array.from({ length: 12 }, (_, index) => ({ id: `n${index}`, label: `Ding ${index}` }));
  await files.importProjectFile(new File([JSON.stringify({ title: 'Haus', nodes, relations: [] })], 'a.json'));
  const cards = getRoot().nodes;
  expect(cards).toHaveLength(12);
  const covered = cards.filter((card, index) => cards.slice(index + 1).some((other) => overlaps(card, other)));
  expect(covered).toEqual([]);
});

test('a file with only elements and orders opens with ways into its orders and to its cards', async () => {
  const { store, files, projects } = createStudio();
  await projects.load();
  const cellar = boardOf('cellar', [element('box'), element('wine')]);
  const { project: _, ...graph } = boardTreeToGraph(boardOf('home', [], { title: 'Umzug', maps: [cellar] }));
  await files.importProjectFile(new File([JSON.stringify(graph)], 'umzug.json'));
  const root = store.getRoot();
  expect(root.nodes.map(({ text, submapId }) => [text, submapId])).toEqual([['cellar', root.maps![0]!.id]]);

  noticeInSight(notices.getState())!.action!.run();
  expect(store.getBoard().nodes.map(({ text }) => text)).toEqual(['box', 'wine']);
  expect(store.getState()).toMatchObject({ viewMode: 'canvas', selection: store.getBoard().nodes.map(({ id }) => id) });
});

test('projects have the colours of the one before, and only new ones get the maker’s site', async () => {
  const { projects, getRoot } = await start();
  storePlaneColour(getRoot().id, 'order', '#121813');
  const open = async (next: () => Promise<void>) => {
    await next();
    const { id } = getRoot();
    return [id, readPlaneColours(id).order, localStorage.getItem(homepageKey(id))];
  };
  expect(await open(() => projects.openCopy(getRoot()))).toEqual([
    expect.not.stringMatching('kitchen'),
    '#121813',
    '1',
  ]);
  expect(await open(() => projects.openNew())).toEqual([expect.any(String), '#121813', null]);
});

test('a project without a name that comes from a device in another language is told from the one here', async () => {
  const { getRoot, files, commit } = await start();
  commit({ ...getRoot(), title: 'Untitled' });
  const importNamed = async (title: string) => {
    await files.importProjectFile(new File([JSON.stringify(boardOf('phone', [], { title }))], 'a.json'));
    return getRoot().title;
  };
  expect(await importNamed('Ohne Titel')).toBe(`${studioLabel('untitled', pageLocale())} 2`);
  expect(await importNamed('Ohne Titel 5')).toBe('Ohne Titel 5');
});

test('copies of a project are numbered', async () => {
  const { projects, getRoot } = await start();
  await projects.openCopy(getRoot());
  expect(getRoot().title).toBe('kitchen 2');
  await projects.keepAsCopy();
  expect(getRoot().title).toBe('kitchen 3');
});

test('what was typed and not saved stands in the forms of a copy, too', async () => {
  const { projects, getRoot } = await start();
  writeStoredText(formKey('note'), 'Tomaten gießen', draftStore);
  for (const copy of [() => projects.openCopy(getRoot()), projects.keepAsCopy]) {
    const { id } = getRoot();
    await copy();
    expect(getRoot().id).not.toBe(id);
    expect(readStoredText(formKey('note'), draftStore)).toBe('Tomaten gießen');
  }
});

test('a version of a project from a file begins with what the device keeps about that, whichever is open', async () => {
  const bed = (boardId: string) => ({ boardId, nodeId: 'bed' });
  localStorage.setItem(prepareStorageKey('legalCase', (await loadProject('garden'))!, bed('garden')), 'sold');
  const { files, getRoot } = await start();
  expect(getRoot().id).toBe('kitchen');
  await files.importProjectFile(new File([JSON.stringify((await loadProject('garden'))!)], 'a.json'));
  expect(localStorage.getItem(prepareStorageKey('legalCase', getRoot(), bed(getRoot().id)))).toBe('sold');
});
