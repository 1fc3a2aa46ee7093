import { generateId } from '../../../../src/base/ids';
import type { Locale } from '../../../../src/base/languages';
import { ModelError, refuse } from '../../../../src/base/refuse';
import { isVisible } from '../../../../src/base/text';
import { cleanLabel } from '../../../../src/model/edit/naming';
import { checkFileSignature } from '../../../../src/model/files/file-signature';
import type { PublishedBlock, PublishedLine } from '../../../../src/model/lines/published-line';
import { signInLink } from '../../../../src/online/return-path';
import { acceptTerms } from '../../accounts';
import { write } from '../../database/database';
import { FORM_FIELDS, withDone } from '../../forms/form';
import type { NewFile } from '../../line-rows';
import { findLine, publish, removeBlock, removeNews } from '../../lines';
import { isHeic, publishable, shownTypeOf } from '../../media/publishable';
import { localeOf } from '../../page';
import type { Form } from '../../rows';
import { LARGEST_PUBLICATION } from './file-field';
import { OWN_ELEMENT_TEXTS } from './own-element-texts';

const MOST_BLOCKS = 100;
export const LENGTHS = { title: 120, blockTitle: 120, text: 20_000, summary: 500 } as const;

/** Where a form of the page leads: to the line. */
const nextPage = (page: string, locale: Locale): string =>
  signInLink(new URLSearchParams(page.split('?')[1]).get('back_to') ?? '', locale, 'back');

/** Takes a section off the line, or a sentence that was published alone. */
export const removeSection: Form = {
  send({ form, account, request }) {
    const page = String(form.get(FORM_FIELDS.page) ?? '');
    const [section, news] = [form.get('remove'), form.get('news')];
    const [remove, id] = news === null ? [removeBlock, section] : [removeNews, news];
    if (typeof id !== 'string') return refuse('invalid');
    return () => {
      write((run) => remove(run, account.id, id));
      return withDone(nextPage(page, localeOf(request)), 'removed');
    };
  },
};

/** Publishes the next state of the person's line. What a form has no field for stays as it is. */
export const publishSection: Form = {
  words: LENGTHS,
  consent: ['accept', 'age16'],
  refusals: OWN_ELEMENT_TEXTS,
  // More is read than accepted, so that the answer to too many photos can show the typed words again.
  limit: 4 * LARGEST_PUBLICATION,
  async send({ form, account, request }) {
    const typed = (name: keyof typeof LENGTHS) => String(form.get(name) ?? '').trim();
    const [blockTitle, text, summary] = [typed('blockTitle'), typed('text'), typed('summary')];
    if (form.has('title') && !isVisible(typed('title'))) refuse('noTitle');
    if (!account.termsAccepted && !(form.has('accept') && form.has('age16'))) refuse('noConsent');
    const given = [...form.values()].filter((value) => value instanceof File);
    if (given.reduce((sum, { size }) => sum + size, 0) > LARGEST_PUBLICATION) refuse('size');
    const cover = await readFile(form.get('cover'));
    if (cover && !cover.type.startsWith('image/')) refuse('type');
    const files = (await Promise.all(form.getAll('files').map(readFile))).filter((file) => file !== undefined);
    // Forms of older pages name the section in their address only.
    const opened = form.get('block') ?? new URL(request.url).searchParams.get('block');

    return (isChanged) => {
      const line = findLine(account.id, account.id);
      const title = form.has('title') ? typed('title') : (line?.draft.title ?? refuse('noTitle'));
      const changed = opened ? line?.draft.line.find(({ id }) => id === opened) : undefined;
      if (opened && !changed) refuse('gone');
      // Only forms that add something have a text and no section.
      if (isChanged && !changed && form.has('text')) refuse('arrived');
      const hasBlock = changed !== undefined || isVisible(blockTitle + text) || files.length > 0;
      if (hasBlock && !changed && line && line.draft.line.length >= MOST_BLOCKS) refuse('full');
      if (line && replacesNewer(line, Number(form.get('revision') ?? line.revision), title, changed)) refuse('newer');

      const isSeries = files.length > 1 && files.every(({ type }) => type.startsWith('image/'));
      // Only pictures are centred.
      const look = { kind: isSeries ? 'series' : 'text', ...((blockTitle || text) && { align: 'left' }) };
      const block = hasBlock ? { ...look, ...changed, title: blockTitle, text } : undefined;
      write((run) => publish(run, account.id, { title, cover, block, files, summary }));
      if (!account.termsAccepted) acceptTerms(account);
      // Shows that it has worked: the new section stands there.
      return `${nextPage(request.url, localeOf(request))}#published`;
    };
  },
};

/** Whether a form replaces what another window has published since the form was opened. */
function replacesNewer({ draft, timeline = [] }: PublishedLine, opened: number, title: string, block?: PublishedBlock) {
  const newer = timeline.filter(({ revision }) => revision > opened);
  const isNewerBlock = block && newer.some(({ blockIds }) => blockIds.includes(block.id));
  return isNewerBlock || (newer.length > 0 && title !== draft.title);
}

/** Reads a file of a form. A refusal names it, since the form may have many photos. */
async function readFile(given: FormDataEntryValue | null): Promise<NewFile | undefined> {
  // An empty field holds an empty file.
  if (!(given instanceof File) || given.size === 0) return undefined;
  try {
    return fileOf(given.name, new Uint8Array(await given.arrayBuffer()));
  } catch (error) {
    if (error instanceof ModelError) error.file = given.name;
    throw error;
  }
}

/** A picture or a PDF by its first bytes. Only PDFs have names that their readers see. */
function fileOf(givenName: string, given: Uint8Array): NewFile {
  const content = publishable(given);
  const picture = shownTypeOf(content);
  if (picture) return { id: generateId(), name: '', type: picture, content };
  if (!isPdf(content)) refuse(isHeic(content) ? 'heic' : 'type');
  const name = cleanLabel(givenName.replace(/\.[^.]*$/, ''));
  return { id: generateId(), name, type: 'application/pdf', content };
}

function isPdf(content: Uint8Array): boolean {
  try {
    checkFileSignature('application/pdf', content);
    return true;
  } catch {
    return false;
  }
}
