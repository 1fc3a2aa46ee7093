import { expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import type { BoardDocument } from '../../model/board/types';
import { boardOf, element } from '../../testing/boards';
import { privateProject } from '../../testing/laws/private-project';
import { show } from '../../testing/show';
import { PublicMapSection } from './public-map-section';

const account = { authenticated: true, termsAccepted: true, profile: { name: 'Ada' } };
const projectWith = (map: BoardDocument): BoardDocument =>
  boardOf('home', [], { maps: [map], mainmap: { version: 1, theme: 'cream', publicMapId: map.id } });

/** Answers all requests, and notes what is published. */
function servePosts() {
  const posts: unknown[] = [];
  vi.spyOn(window, 'fetch').mockImplementation(async (address, { method, body } = {}) => {
    if (String(address).endsWith('/p/x')) return new Response('', { status: posts.length > 0 ? 200 : 404 });
    if (method !== 'POST') return Response.json(account);
    posts.push(body);
    return Response.json({ id: 'x' });
  });
  return posts;
}

test('before publishing, people see the texts and the contents of orders that go along', async () => {
  servePosts();
  const family = boardOf('family', [element('Oma', { body: 'nur für mich' })]);
  const map = boardOf('map', [element('Familie', { submapId: 'family' }), element('Rose')], { maps: [family] });
  show(<PublicMapSection root={projectWith(map)} onOpenPage={() => {}} />);
  const shown = page.getByRole('region', { name: 'Öffentliche Elemente' });
  await expect.element(shown.getByRole('listitem').first()).toHaveTextContent('FamilieOmanur für mich');
});

test('a map is published once, until it changes', async () => {
  const posts = servePosts();
  const [map, changed] = ['Rose', 'Nelke'].map((name) => projectWith(boardOf('map', [element(name)])));
  const { update } = show(<PublicMapSection root={map!} onOpenPage={() => {}} />);
  const publish = page.getByRole('button', { name: 'Veröffentlichen' });
  await publish.click();
  await expect.element(page.getByRole('link', { name: 'Öffentlich ↗' })).toBeVisible();
  await expect.element(publish).toBeDisabled();
  expect(posts).toHaveLength(1);
  update(<PublicMapSection root={changed!} onOpenPage={() => {}} />);
  await expect.element(publish).toBeEnabled();
});

test('a map that was removed in the account can be published again', async () => {
  const posts = servePosts();
  show(<PublicMapSection root={projectWith(boardOf('map', [element('Rose')]))} onOpenPage={() => {}} />);
  const publish = page.getByRole('button', { name: 'Veröffentlichen' });
  await publish.click();
  await expect.element(publish).toBeDisabled();
  posts.length = 0;
  // The account is open in another window.
  window.dispatchEvent(new Event('focus'));
  await expect.element(publish).toBeEnabled();
  await expect.element(page.getByRole('link', { name: 'Öffentlich ↗' })).not.toBeInTheDocument();
});

test('nothing private is published', async () => {
  const posts = servePosts();
  show(<PublicMapSection root={privateProject().root} onOpenPage={() => {}} />);
  await page.getByRole('button', { name: 'Veröffentlichen' }).click();
  await vi.waitFor(() => expect(posts).toHaveLength(1));
  expect(posts[0]).toContain('Rose');
  expect(posts[0]).not.toContain('geheim');
});
