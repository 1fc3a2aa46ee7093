import { afterAll, expect, it, vi } from 'vitest';
import { readNotifications, readPublishedLine } from '../../src/model/lines/published-line';
import { call, PIXEL, prepareTestData, signUpAuthor } from './test-client';

prepareTestData();
afterAll(() => void vi.useRealTimers());

const HOUR = 3_600_000;

/** What the author means to say. */
interface Section {
  heading: string;
  text: string;
  pictures: number;
}

/** What notices call a section that says nothing about itself. */
const nameOf = ({ heading, text }: Section) => heading || text;

interface News {
  /** Takes it along when it is removed. */
  about: Section | undefined;
  text: string;
}

/** The same numbers for the same seed. */
function randomNumbers(seed: number) {
  let last = seed;
  return (below: number): number => {
    last = (last * 16_807) % 2_147_483_647;
    return last % below;
  };
}

it.each([11, 22, 33, 44])('tells readers what its author means to say, for a week: %i', async (seed) => {
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() });
  const random = randomNumbers(seed);
  const [author, reader] = [await signUpAuthor(`author${seed}`), await signUpAuthor(`reader${seed}`)];
  const read = async (path: string, cookie: string) => (await call('GET', path, { cookie })).json();
  const open = async (query = '') => (await call('GET', `/mein-element${query}`, { cookie: author })).text();
  const send = async (fields: Record<string, string>, pictures = 0, path = '/mein-element') => {
    const form = new FormData();
    for (const [name, value] of Object.entries(fields)) form.set(name, value);
    for (let at = 0; at < pictures; at += 1) form.append('files', new File([PIXEL], `IMG_2026122${at}.png`));
    return (await call('POST', path, { cookie: author }, form)).status;
  };

  let title = 'Garten';
  const sections: Section[] = [];
  /** What each publication says about itself, the newest first. */
  const news: News[] = [];
  let told: News[] = [];
  let count = 0;
  const word = () => {
    count += 1;
    return `Wort${count}`;
  };
  const revision = async () => /name="revision" value="(\d+)"/.exec(await open('?block=new'))![1]!;
  const ids = async (name: string) =>
    [...(await open()).matchAll(new RegExp(`name="${name}" value="([^"]*)"`, 'g'))].map(([, id]) => id!);
  const remove = async (name: 'remove' | 'news', at: number) => {
    const id = (await ids(name))[at]!;
    expect(await send({ [name]: id }, 0, '/mein-element/entfernen')).toBe(303);
    return id;
  };

  await send({ title });
  const { lines } = await read('/api/foundation/public', author);
  const line = lines.find(({ isOwner }: { isOwner: boolean }) => isOwner).id;
  await call('PUT', '/api/foundation/collection', { cookie: reader }, JSON.stringify({ elementId: line }));

  const tell = (about: Section | undefined, summary: string, heading = '') => {
    if (summary) news.unshift({ about, text: summary });
    told.push({ about, text: summary || heading });
  };

  const actions = [
    async () => {
      const section = { heading: random(3) ? word() : '', text: random(3) ? word() : '', pictures: random(3) };
      const summary = random(3) ? '' : word();
      const isEmpty = !section.heading && !section.text && !section.pictures;
      const status = await send({ blockTitle: section.heading, text: section.text, summary }, section.pictures);
      expect(status).toBe(isEmpty && !summary ? 400 : 303);
      if (!isEmpty) sections.push(section);
      if (status === 303) tell(isEmpty ? undefined : section, summary, nameOf(section));
    },
    async () => {
      title = word();
      expect(await send({ title })).toBe(303);
      tell(undefined, '');
    },
    async () => {
      if (sections.length === 0) return;
      const at = random(sections.length);
      const section = sections[at]!;
      const heading = word();
      const fields = { block: (await ids('remove'))[at]!, blockTitle: heading, text: section.text };
      expect(await send({ ...fields, revision: await revision() })).toBe(303);
      for (const one of told) if (one.about === section && one.text === nameOf(section) && one.text) one.text = heading;
      section.heading = heading;
      tell(section, '', heading);
      // The same again is nothing new.
      expect(await send({ ...fields, revision: await revision() })).toBe(400);
    },
    async () => {
      if (sections.length === 0) return;
      const at = random(sections.length);
      const block = await remove('remove', at);
      const [section] = sections.splice(at, 1);
      told = told.filter(({ about }) => about !== section);
      for (const one of news.filter(({ about }) => about === section)) news.splice(news.indexOf(one), 1);
      // Another window still changes it.
      expect(await send({ block, text: word() })).toBe(400);
    },
    async () => {
      if (news.length === 0) return;
      const at = random(news.length);
      await remove('news', at);
      const [{ about, text }] = news.splice(at, 1) as [News];
      const notice = told.find((one) => one.text === text)!;
      if (about) notice.text = nameOf(about);
      else told.splice(told.indexOf(notice), 1);
    },
  ];
  for (let step = 0; step < 60; step += 1) {
    vi.setSystemTime(Date.now() + random(6) * HOUR);
    await actions[random(actions.length)]!();
    const shown = readPublishedLine((await read(`/api/foundation/public/${line}`, reader)).line)!;
    expect(shown.draft.title).toBe(title);
    expect(
      shown.draft.line.map((one) => ({ heading: one.title, text: one.text, pictures: one.materialIds.length })),
    ).toEqual(sections);
    expect(shown.timeline!.flatMap(({ summary }) => summary || [])).toEqual(news.map(({ text }) => text));
    expect(JSON.stringify(shown)).not.toContain('IMG_');
    const notices = readNotifications((await read('/api/foundation/notifications', reader)).items);
    const wanted = told.map(({ text }) => (text ? `${title} · ${text}` : title));
    expect(notices.map((notice) => notice.title).sort()).toEqual(wanted.sort());
  }
});
