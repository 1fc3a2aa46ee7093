import { type LocalizedText, textForLocale } from '../../base/languages';
import { fillText } from '../../base/text';
import { FILE_IMPORT_FAILED_TEXT, UPLOADED_TEXT } from '../../content/texts/file-notices';
import { countedElements } from '../../content/texts/kinds/counted-elements';
import { TAKEN_LABEL } from '../../content/texts/take-labels';
import { WORDS } from '../../content/texts/words';
import { UPLOAD_FILES_LABEL } from '../../content/texts/workspace-labels';
import { pageLocale } from '../../shell/language/page-locale';
import { makeRoomAction } from '../../ui/make-room';
import { confirmStored } from '../../ui/notices/confirm-stored';
import { aboutCalendars } from '../../ui/notices/incomplete-calendars';
import { showNotice } from '../../ui/notices/notices';
import { namesOfRefused, reasonsOfRefused } from '../../ui/notices/refused-files';
import type { ProjectAccess } from '../../ui/project-access';
import { type ImportOutcome, type ImportProgress, type ImportTarget, importFiles } from './import-files';
import { FILES_DONE_TEXT, WHOLE_PROJECT_TEXT } from './intake-texts';

/** Imports shorter than this, in milliseconds, show no progress. */
const PATIENCE = 300;

/** In the names of exported projects, also after a browser has numbered them. */
const PROJECT_ENDING = /\.ruv\b/i;

/** Imports files, and shows the progress and the result on all pages. */
export async function importWithNotice(
  project: ProjectAccess,
  files: readonly File[],
  target: ImportTarget,
): Promise<void> {
  const progress = showProgress();
  const result = await importFiles(project, files, target, progress.tell).catch(() => ({
    added: [],
    known: [],
    calendars: [],
    refused: files.map(({ name }) => ({ name, code: '' })),
  }));
  progress.end();
  // The files are elements by now; only the report waits until they are stored.
  void reportImport(result, project);
}

function showProgress() {
  let latest: ImportProgress | undefined;
  let isLong = false;
  let close = () => {};

  const show = () => {
    if (isLong && latest) close = showNotice({ id: 'korvo:import', ...wordsOf(latest), waits: true });
  };
  const timer = setTimeout(() => {
    isLong = true;
    show();
  }, PATIENCE);

  return {
    tell(progress: ImportProgress): void {
      latest = progress;
      show();
    },
    end(): void {
      clearTimeout(timer);
      close();
    },
  };
}

/** Reports refused files with a hint, or that all files are stored: the open list may not show them. */
export async function reportImport(
  { added, known, calendars, refused, stored = Promise.resolve(), step }: ImportOutcome,
  project: Pick<ProjectAccess, 'getRoot'>,
): Promise<void> {
  const names = [...added, ...known, ...refused.map(({ name }) => name)];
  const isProject = names.some((name) => PROJECT_ENDING.test(name));
  const more = isProject
    ? textForLocale(WHOLE_PROJECT_TEXT, pageLocale())
    : aboutCalendars(calendars, names.length > 1);
  if (refused.length > 0) {
    const text = `${failure()} ${namesOfRefused(refused)}`;
    const action = refused.map(({ code }) => makeRoomAction(code)).find(Boolean);
    const otherAction = { label: textForLocale(WORDS.close, pageLocale()), run() {} };
    showNotice({
      id: 'korvo:refused-files',
      text,
      more: [reasonsOfRefused(refused), more].filter(Boolean).join('\n'),
      // After the next change, or in another project, there may be room.
      ...(action && { action, otherAction, untilChange: true, waits: true }),
    });
  } else if (added.length > 0) await confirmStored(doneText(UPLOADED_TEXT, added), project, more)(stored, step);
  else if (known.length > 0) showNotice({ text: doneText(TAKEN_LABEL, known), more });
}

const failure = () => textForLocale(FILE_IMPORT_FAILED_TEXT, pageLocale());

function doneText(said: LocalizedText, files: readonly string[]): string {
  const locale = pageLocale();
  const what = files.length === 1 ? files[0] : countedElements(files.length, locale);
  return `${textForLocale(said, locale)} · ${what}`;
}

function wordsOf({ done, total, name, refused }: ImportProgress) {
  const locale = pageLocale();
  const count = fillText(textForLocale(FILES_DONE_TEXT, locale), { done, total });
  return {
    text: (
      <>
        {total > 1 && <b>{count}</b>}
        {total > 1 && ' · '}
        <bdi>{name}</bdi>
      </>
    ),
    progress: { label: textForLocale(UPLOAD_FILES_LABEL, locale), done, total },
    more: refused.length > 0 && (
      <>
        {failure()} <b>{namesOfRefused(refused)}</b>
      </>
    ),
  };
}
