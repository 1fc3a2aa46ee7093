import { expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { show } from '../../../testing/show';
import { readLineVisit, recordLineVisit } from '../memory';
import { PublishedLineReader } from './published-line-reader';

const nothing = async () => {};
/**
 * `auth: false` is a signed-out visitor, so ordering and collecting appear as links for signing
 * in.
 */
const collection = { items: [], auth: false, toggle: nothing, reload: nothing };
const notifications = { items: [], error: false, loaded: true, read: nothing, load: nothing };
/**
 * The smallest line these tests need: one text block, no materials and no folders. `isOwner`
 * decides where the way back leads.
 */
const lineOf = (text: string, isOwner: boolean) => ({
  id: 'garden',
  revision: 1,
  isOwner,
  publishedAt: '2026-12-01T10:00:00Z',
  owner: { displayName: 'Mira' },
  assets: [],
  draft: {
    title: 'Garten',
    coverId: '',
    atlasColor: '',
    atlasFont: '',
    line: [{ id: 'a', kind: 'text', text, materialIds: [] }],
    materials: [],
    folders: [],
  },
});

test('a page that the browser has kept shows nothing that its author has removed meanwhile', async () => {
  // A variable, since the mock calls whatever it holds at that moment. Assigning a new function
  // changes the next answer without mocking again.
  let answer = () => Response.json({ line: lineOf('Erste Fassung', false) });
  vi.spyOn(window, 'fetch').mockImplementation(async () => answer());
  show(<PublishedLineReader target={{ id: 'garden' }} from="public-lines" {...{ collection, notifications }} />);
  // A locator searches anew each time it is used, so the same one can later prove that the old
  // text is gone.
  const first = page.getByText('Erste Fassung').first();
  await expect.element(first).toBeVisible();
  // Imitates a page coming back from the browser's cache: `persisted: true` is what sets it apart
  // from an ordinary load.
  const returnTo = () => window.dispatchEvent(new PageTransitionEvent('pageshow', { persisted: true }));

  answer = () => Response.json({ line: lineOf('Zweite Fassung', false) });
  returnTo();
  await expect.element(page.getByText('Zweite Fassung').first()).toBeVisible();
  await expect.element(first).not.toBeInTheDocument();

  // A 404 removes the line already on screen. Other failures leave it standing.
  answer = () => Response.json({}, { status: 404 });
  returnTo();
  await expect.element(page.getByText('Das gibt es hier nicht mehr.').first()).toBeVisible();
});

// Both cases open the reader from the own element page. The owner is led back there, and anybody
// else to the public lines.
test.each([
  [true, '/mein-element'],
  [false, '/plexa/app?map=public-lines'],
])('the address that its author sees leads back for them (%s) to %s', async (isOwner, address) => {
  vi.spyOn(window, 'fetch').mockImplementation(async () => Response.json({ line: lineOf('Text', isOwner) }));
  show(<PublishedLineReader target={{ id: 'garden' }} from="own-element" {...{ collection, notifications }} />);
  await expect.element(page.getByRole('article')).toBeVisible();
  const back = page.getByRole('link', { name: 'Zurück' }).element();
  // Compares only a part, as `link` may add to the address.
  expect(back.getAttribute('href')).toContain(address);
});

test('endless words of a stranger move nothing out of the window', async () => {
  // 80 letters without a space, so there is no ordinary place to break the line. They are used as
  // title, author and text at once.
  const endless = 'W'.repeat(80);
  const line = lineOf(endless, false);
  const answer = { line: { ...line, owner: { displayName: endless }, draft: { ...line.draft, title: endless } } };
  vi.spyOn(window, 'fetch').mockImplementation(async () => Response.json(answer));
  show(<PublishedLineReader target={{ id: 'garden' }} from="public-lines" {...{ collection, notifications }} />);
  await expect.element(page.getByRole('article')).toBeVisible();
  // `scrollWidth` exceeds `clientWidth` as soon as content sticks out sideways, so equality means
  // that everything fits.
  const { scrollWidth, clientWidth } = page.getByRole('article').element();
  expect(scrollWidth).toBe(clientWidth);
});

test('a short new section counts as read once somebody has jumped to it', async () => {
  // The last visit saw revision 1 and the answer below brings revision 2, so the block `new`
  // counts as unread at first.
  recordLineVisit('garden', 1);
  // `publishedAt` is taken out because both the line and its timeline entry need it.
  const { draft, publishedAt, ...line } = lineOf('', false);
  // Ten one-word sections, of which only the second belongs to the new publication.
  const sections = ['old', 'new', 'third', 'fourth', 'fifth', 'sixth', 'seventh', 'eighth', 'ninth', 'tenth'];
  const answer = {
    ...{ ...line, publishedAt, revision: 2 },
    timeline: [{ id: 'second', revision: 2, publishedAt, blockIds: ['new'] }],
    draft: { ...draft, line: sections.map((id) => ({ id, kind: 'text', text: id, materialIds: [] })) },
  };
  vi.spyOn(window, 'fetch').mockImplementation(async () => Response.json({ line: answer }));
  show(
    <PublishedLineReader
      target={{ id: 'garden', blockId: 'new' }}
      from="public-lines"
      {...{ collection, notifications }}
    />,
  );
  // Polled because the visit is recorded some time after rendering. The stored number has to move
  // from 1 to 2.
  await expect.poll(() => readLineVisit('garden')).toBe(2);
  await expect.element(page.getByText('Neu seit deinem letzten Besuch')).not.toBeInTheDocument();
});
