import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import type { Locale } from '../../base/languages';
import type { BoardDocument } from '../../model/board/types';
import { emptyProjectSection } from '../../model/graph/project-section';
import { EXAMPLE_PROGRAM } from '../../model/script/example-program';
import { applyProgram } from '../../model/script/programs-on-board';
import { changePrograms, storedPrograms } from '../../model/script/stored-programs';
import { LocaleProvider } from '../../shell/language/locale';
import { boardOf, element } from '../../testing/boards';
import { rest } from '../../testing/history-steps';
import { studioFor } from '../../testing/studio-for';
import { noticeInSight, notices } from '../../ui/notices/notices';
import type { ProjectAccess } from '../../ui/project-access';
import { ProgramsScreen } from './programs-screen';
import '../../ui/styles/index.css';

const thirty = () =>
  boardOf(
    'home',
    Array.from({ length: 30 }, (_, index) => element(`old ${index}`)),
  );

function open(root: BoardDocument, locale: Locale = 'de', onDocumentChange?: ProjectAccess['onDocumentChange']) {
  const studio = studioFor(root, onDocumentChange && { onDocumentChange });
  const onClose = vi.fn();
  const onShow = vi.fn();
  studio.show((props) => (
    <LocaleProvider initial={locale}>
      <ProgramsScreen {...props} onClose={onClose} onShow={onShow} />
    </LocaleProvider>
  ));
  return { studio, onClose, onShow };
}

const withPrograms = (...sources: string[]) =>
  changePrograms(thirty(), () =>
    sources.map((source, index) => ({ id: `p${index}`, title: `Nummer ${index}`, source })),
  );

const button = (name: string) => page.getByRole('button', { name });
const field = () => page.getByLabelText('Programmtext');
const confirmation = () => page.getByRole('dialog', { name: 'Trotzdem anwenden?' });
const texts = ({ nodes }: BoardDocument) => nodes.map(({ text }) => text);

test('a program can be written, previewed, applied and undone with the keyboard', async () => {
  const { studio, onClose, onShow } = open(thirty());
  await expect.element(button('Zurück')).toHaveFocus();
  await userEvent.keyboard('{Tab}{Enter}');
  await userEvent.keyboard('{Tab}{Tab}ELEMENT neu "Neu"{Enter}PRINT 6{Tab}{Tab}{Enter}');
  await expect.element(page.getByRole('heading', { name: 'Neu 1' })).toBeVisible();
  await expect.element(page.getByText('6', { exact: true })).toBeVisible();
  const before = studio.getRoot();
  expect(before.nodes).toHaveLength(30);
  expect(storedPrograms(before)[0]!.source).toBe('ELEMENT neu "Neu"\nPRINT 6');

  await userEvent.keyboard('{Tab}{Tab}{Tab}{Enter}');
  expect(texts(studio.getRoot()).at(-1)).toBe('Neu');
  // It passes before a busy machine has come to the end of the next lines.
  const notice = noticeInSight(notices.getState())!;
  await expect.element(button('Anwenden')).toBeDisabled();
  await expect.element(page.getByRole('region', { name: 'Vorschau' })).toHaveFocus();
  await button('Auf der Freien Fläche zeigen').click();
  expect(onShow).toHaveBeenCalledWith({ boardId: 'home', ids: [studio.getRoot().nodes.at(-1)!.id] });
  notice.action!.run();
  expect(studio.getRoot().nodes).toBe(before.nodes);
  await expect.element(button('Auf der Freien Fläche zeigen')).not.toBeInTheDocument();
  await button('Anwenden').click();
  expect(texts(studio.getRoot()).at(-1)).toBe('Neu');

  const goBack = async () => {
    await rest();
    await userEvent.keyboard('{Escape}');
  };
  await goBack();
  await expect.element(field()).toBeVisible();
  await expect.element(field()).toHaveValue('ELEMENT neu "Neu"\nPRINT 6');
  await goBack();
  await expect.element(page.getByRole('heading', { name: 'Programme' })).toBeVisible();
  expect(onClose).not.toHaveBeenCalled();
  await goBack();
  await vi.waitFor(() => expect(onClose).toHaveBeenCalledOnce());
});

test('elements removed by a new order are listed, removed after a question, and restored in one step', async () => {
  const { studio } = open(withPrograms('ORDNUNG "Neu"'));
  await page.getByText('Nummer 0').click();
  await button('Vorschau').click();
  await expect.element(page.getByRole('heading', { name: '30 Elemente werden entfernt' })).toBeVisible();
  await expect.element(page.getByText('old 29')).not.toBeInTheDocument();
  await button('Alle 30 zeigen').click();
  await expect.element(page.getByText('old 29')).toBeVisible();
  const before = studio.getRoot();
  await button('Anwenden').click();
  await expect.element(confirmation()).toHaveTextContent('30 Elemente werden entfernt');
  await confirmation().getByText('Abbrechen').click();
  expect(studio.getRoot()).toBe(before);
  await button('Anwenden').click();
  await confirmation().getByText('Anwenden', { exact: true }).click();
  expect(studio.getRoot().nodes).toEqual([]);
  await expect.element(page.getByRole('region', { name: 'Vorschau' })).toHaveFocus();
  studio.undo();
  expect(studio.getRoot()).toEqual({ ...before, updatedAt: expect.anything() });
});

test('programs and variables that a program removes are listed by name', async () => {
  const source = `PROJEKT ${JSON.stringify({ ...emptyProjectSection(), programs: [] })}`;
  const { studio } = open(applyProgram(withPrograms(source, 'PRINT 1'), 'LET "Miete" = 1249.5').root);
  await page.getByText('Nummer 0').click();
  await button('Vorschau').click();
  await expect
    .element(page.getByRole('status').filter({ hasText: 'Vorschau' }))
    .toHaveTextContent('Vorschau. 3 Angaben zum Projekt werden entfernt');
  const group = page.getByRole('heading', { name: '3 Angaben zum Projekt werden entfernt' }).element().parentElement!;
  expect([...group.querySelectorAll('li')].map((row) => row.textContent)).toEqual([
    'Nummer 0Programm',
    'Nummer 1Programm',
    'MieteVariable · 1.249,5',
  ]);
  await button('Anwenden').click();
  await confirmation().getByText('Anwenden', { exact: true }).click();
  expect(storedPrograms(studio.getRoot())).toEqual([]);
  studio.undo();
  expect(storedPrograms(studio.getRoot())).toHaveLength(2);
});

test('a program that the project refuses stays in its field', async () => {
  open(withPrograms('PRINT 1'), 'de', vi.fn().mockReturnValue(false));
  await page.getByText('Nummer 0').click();
  await field().fill('PRINT 2');
  await userEvent.tab();
  await expect.element(field()).toHaveValue('PRINT 2');
});

test('a press below the last line leads into the text', async () => {
  open(withPrograms('PRINT 1'));
  await page.getByText('Nummer 0').click();
  const { bottom, top } = field().element().parentElement!.getBoundingClientRect();
  await field().click({ position: { x: 20, y: bottom - top - 40 } });
  await expect.element(field()).toHaveFocus();
});

test.each<[string, string[], string, string]>([
  ['its own line', [EXAMPLE_PROGRAM], 'ELEMENT "input" "Input"', 'Was Zeile 3 anlegt, gibt es schon.'],
  [
    'the line that imports another program',
    ['# mine\nIMPORT "p1"', '# other\nPRINT 1/0'],
    'IMPORT "p1"',
    'Im Programm „Nummer 1“: In Zeile 2 fehlt ein Anführungszeichen',
  ],
])('an error marks %s, and the text is kept', async (_, sources, marked, sentence) => {
  const { studio } = open(applyProgram(withPrograms(...sources), EXAMPLE_PROGRAM).root);
  await page.getByText('Nummer 0').click();
  await field().fill(`${sources[0]}\n# more`);
  await button('Vorschau').click();
  await expect.element(page.getByRole('alert')).toHaveTextContent(sentence);
  expect(document.querySelector('.k-code [data-fault]')?.textContent).toBe(marked);
  await expect.element(field()).toHaveValue(`${sources[0]}\n# more`);
  expect(storedPrograms(studio.getRoot())[0]!.source).toBe(`${sources[0]}\n# more`);
  await button('Zeigen').click();
  const { value, selectionStart } = field().element() as HTMLTextAreaElement;
  expect(value.slice(selectionStart).startsWith(marked)).toBe(true);
});

test('an element that was called by its name is replaced by a reference from the list', async () => {
  const source = 'PRINT 1\nSET "Milch".status = "erledigt"';
  const board = boardOf('home', [
    element('m1', { text: 'Milch kaufen' }),
    element('m2', { text: 'Milch kaufen', start: '2027-01-18' }),
  ]);
  open(changePrograms(board, () => [{ id: 'p0', title: 'Nummer 0', source }]));
  await page.getByText('Nummer 0').click();
  await button('Vorschau').click();
  await expect.element(page.getByRole('alert')).toHaveTextContent('Setze es über „Bausteine“ ein: Milch kaufen');
  await button('Zeigen').click();
  await button('Bausteine').click();
  await expect.element(page.getByRole('button', { name: /^Milch kaufen.*18\. Januar/ })).toBeVisible();
  await page
    .getByRole('button', { name: /^Milch kaufen/ })
    .first()
    .click();
  await expect.element(field()).toHaveValue(source.replace('Milch', 'm1'));
  await expect.element(page.getByRole('alert')).not.toBeInTheDocument();
});

test('only the visible lines of a long text and a long log are rendered', async () => {
  const rules = Array.from({ length: 99 }, (_, index) => {
    const set = { target: 'x', field: '', value: 1 };
    return `RULE "${index}" ${JSON.stringify({ when: true, set })}`;
  });
  open(withPrograms(['LET "x" = 0', ...rules, 'STEP 50', ...Array(899).fill('# end')].join('\n')), 'ar');
  await page.getByText('Nummer 0').click();
  const lines = () => document.querySelectorAll('.k-code > div');
  expect(lines().length).toBeLessThan(200);
  document.querySelector('.k-code')!.scrollTo(0, 1e6);
  await expect.poll(() => lines()[lines().length - 1]!.textContent).toBe('# end');
  expect(getComputedStyle(document.querySelector('.k-code textarea')!).direction).toBe('ltr');

  await button('معاينة').click();
  await page.getByText('السجل').click();
  expect(document.querySelectorAll('.log li').length).toBeLessThan(100);
  document.querySelector('.log')!.scrollTo(0, 1e6);
  await expect.poll(() => document.querySelector('.log li:last-child')!.textContent).toBe('100x: 1 → 1');
});
