import { beforeEach, expect, test, vi } from 'vitest';
import { boardOf, element } from '../../../testing/boards';
import { propsFor } from '../../../testing/studio-for';
import { noticeInSight, notices } from '../../../ui/notices/notices';
import { insertFiles } from './media';

beforeEach(() => {
  document.documentElement.lang = 'de';
  notices.setState({ waiting: [], passing: undefined });
});

const bed = boardOf('bed', [element('seed'), element('stone', { locked: true })]);
const garden = boardOf('garden', [element('portal', { submapId: 'bed' }, 'map')], { maps: [bed] });

function openBed() {
  const studio = propsFor(garden);
  studio.openBoard('bed');
  return studio;
}

async function picture(name: string, width = 100, height = 200): Promise<File> {
  const canvas = Object.assign(document.createElement('canvas'), { width, height });
  const data = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve));
  return new File([data!], name, { type: 'image/png' });
}

const picker = () => document.querySelector<HTMLInputElement>('body > input[type="file"]')!;

/** Simulates the choice in a file picker. */
function choose(...files: File[]) {
  const chosen = new DataTransfer();
  for (const file of files) chosen.items.add(file);
  const field = picker();
  field.files = chosen.files;
  field.dispatchEvent(new Event('change'));
}

const said = () => {
  const notice = noticeInSight(notices.getState());
  return notice && [notice.text, notice.more].join(' ');
};

test('picked files become elements from the given cell on, in one undo step', async () => {
  const { props, getBoard, getState, undo } = openBed();
  props().onFiles('image', { col: 3, row: 2 }, 'profile');
  expect(picker()).toMatchObject({ multiple: true, accept: expect.stringContaining('image/png') });
  choose(await picture('Rose.png'), await picture('Beet.png', 300, 100));
  await vi.waitFor(() => expect(getBoard().nodes).toHaveLength(4));
  expect(getBoard().nodes.slice(2)).toMatchObject([
    { kind: 'image', text: 'Rose.png', reactiveCell: { col: 3, row: 2 }, tileFormat: 'portrait' },
    { kind: 'image', text: 'Beet.png', tileFormat: 'banner' },
  ]);
  const ids = getBoard()
    .nodes.slice(2)
    .map(({ id }) => id);
  expect(getState()).toMatchObject({ selection: ids, focusId: ids[0] });
  expect(picker()).toBeNull();
  undo();
  expect(getBoard().nodes).toHaveLength(2);
});

test('a picked picture becomes a cover or a background', async () => {
  const { props, getBoard } = openBed();
  props().onImageRequest({ kind: 'cover', nodeId: 'seed' });
  expect(picker().multiple).toBe(false);
  choose(await picture('Rose.png'));
  await vi.waitFor(() => expect(getBoard().nodes[0]!.elementPresentation?.cover).toBeDefined());
  props().onImageRequest({ kind: 'background' });
  choose(await picture('Beet.png'));
  await vi.waitFor(() => expect(getBoard().mainmap?.appearance?.inner?.backgroundAssetId).toBeDefined());
  expect(Object.values(getBoard().assets).map(({ name }) => name)).toEqual(['Rose.png', 'Beet.png']);
});

const text = new File(['Gießen'], 'Plan.txt', { type: 'text/plain' });
const page = new File(['<p>'], 'Seite.html', { type: 'text/html' });
const filmOf = (size: number) =>
  Object.defineProperty(new File(['…'], 'Film.mp4', { type: 'video/mp4' }), 'size', { value: size });
const film = filmOf(19_000_000);

test.each([
  ['a web page', { kind: 'element' }, [page], 'Nicht aufgenommen: Seite.html. Es gehen Fotos'],
  ['more than a project holds', { kind: 'element' }, [film, film, film], 'Zusammen sind die Dateien zu groß'],
  [
    'a film larger than a whole project',
    { kind: 'element' },
    [filmOf(90_000_000)],
    'Nicht aufgenommen: Film.mp4. Eine Datei hat höchstens 20 MB',
  ],
  ['a text as cover', { kind: 'cover', nodeId: 'seed' }, [text], 'Hierher gehört ein Bild'],
  ['a cover for a locked element', { kind: 'cover', nodeId: 'stone' }, [], 'Dieses Element ist gesperrt'],
] as const)('%s is refused with a message, and changes nothing', async (_, request, files, reason) => {
  const { studio, getRoot } = openBed();
  const before = getRoot();
  await insertFiles(studio.store, 'bed', files.length > 0 ? files : [await picture('Rose.png')], request);
  await expect.poll(said).toContain(reason);
  expect(getRoot()).toBe(before);
});

test('a refused file keeps none of the others out, and is named with its reason', async () => {
  const { studio, getBoard, undo } = openBed();
  const refs = await insertFiles(studio.store, 'bed', [page, text, filmOf(90_000_000), await picture('Rose.png')], {
    kind: 'element',
  });
  expect(refs).toHaveLength(2);
  expect(getBoard().nodes.map((node) => node.text)).toEqual(['seed', 'stone', 'Plan.txt', 'Rose.png']);
  expect(said()).toMatch(
    /^Nicht aufgenommen: Seite.html, Film.mp4. \W*Seite.html\W+Es gehen Fotos.*\n\W*Film.mp4\W+Eine Datei hat höchstens/,
  );
  undo();
  expect(getBoard().nodes).toHaveLength(2);
  await expect.poll(said).toMatch(/^Wieder entfernt: Plan, Rose/);
});

test('a calendar with several events says that it has added none of them', async () => {
  const { studio, getBoard } = openBed();
  const event = ['BEGIN:VEVENT', 'DTSTART:20260401', 'END:VEVENT'];
  const calendar = new File([['BEGIN:VCALENDAR', ...event, ...event].join('\n')], 'schule.ics');
  await insertFiles(studio.store, 'bed', [calendar], { kind: 'element' });
  await vi.waitFor(() => expect(said()).toMatch(/^Eine Datei mit mehreren Terminen/));
  expect(getBoard().nodes).toHaveLength(3);
});

test('files are dropped if another board was opened meanwhile', async () => {
  const { props, getRoot, getState, openBoard } = openBed();
  const before = getRoot();
  props().onFiles('image');
  openBoard('garden');
  choose(await picture('Rose.png'));
  await vi.waitFor(() => expect(getState().tasks).toBe(0));
  expect(getRoot()).toBe(before);
  expect(said()).toBeUndefined();
});
