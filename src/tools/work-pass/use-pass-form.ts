import { useEffect, useLayoutEffect, useMemo, useRef, useState } from 'react';
import { timeAfter } from '../../base/dates';
import { asRecord } from '../../base/json';
import type { BoardDocument } from '../../model/board/types';
import { newWorkPass, type WorkPass, type WorkPassOriginal } from '../../model/element/text/work-pass';
import type { ToolAsset } from '../../model/tool-records/tool-result';
import { listWorkPasses, type StoredWorkPass, workPassImageOf } from '../../model/tool-records/work-pass-list';
import { removeStored } from '../../shell/stored';
import { changeWithWayBack, readStoredForm, useStoredChanges } from '../public-tool/use-stored-form';
import { forgetPicture, keepPicture, keptPicture } from './kept-picture';
import { formOf, type PassForm, readPassForm } from './pass-form';

interface OpenedForm {
  form: PassForm;
  /** The pass that is marked in the list. */
  selectedId?: string;
  /** The saved pass with which it began. */
  saved?: Partial<Pick<WorkPass, 'title' | 'updatedAt'>>;
}

const STORAGE_KEY = 'korvo_dopus_draft_v1';

export const newForm = (): OpenedForm => ({ form: formOf(newWorkPass()) });

export const savedForm = ({ work }: StoredWorkPass): OpenedForm => ({
  form: formOf(work),
  selectedId: work.id,
  saved: { title: work.title, updatedAt: work.updatedAt },
});

export type PassInForm = ReturnType<typeof usePassForm>;

/** The form of a work pass. What isn't saved yet is stored, and there again at the next opening. */
export function usePassForm(root: BoardDocument, initialWorkId?: string) {
  const passes = useMemo(() => listWorkPasses(root), [root]);
  const [kept, setOpened] = useState(() => firstForm(passes, initialWorkId));
  const opened = useMemo(() => withNewTitle(kept, passes), [kept, passes]);
  const { form, selectedId } = opened;
  const key = storageKey(initialWorkId);
  /** Reading a file takes a while, in which one can type. */
  const newest = useRef(opened);
  useLayoutEffect(() => {
    newest.current = opened;
  }, [opened]);
  useStoredChanges(key, opened, () => setOpened(firstForm(passes, initialWorkId)));

  const [picked, setPicked] = useState<{ passId: string; picture: ToolAsset }>();
  useEffect(() => {
    let isCurrent = true;
    void keptPicture(form.id).then((picture) => {
      if (isCurrent && picture) setPicked({ passId: form.id, picture });
    });
    return () => {
      isCurrent = false;
    };
  }, [form.id]);
  const saved = useMemo(() => {
    const pass = passes.find(({ work }) => work.id === selectedId);
    return pass && workPassImageOf(root, pass.node);
  }, [passes, root, selectedId]);

  const isSaved = passes.some(({ work }) => work.id === form.id && work.updatedAt === form.updatedAt);
  const preview = picked?.passId === form.id ? picked.picture : saved;

  /** Changes fields of the newest form. */
  const change = (fields: Partial<PassForm>) =>
    setOpened((newest) => {
      const { form, ...about } = withNewTitle(newest, passes);
      return { ...about, form: { ...form, ...fields, updatedAt: timeAfter(form.updatedAt) } };
    });
  const choosePicture = (picture: ToolAsset | undefined) => {
    setPicked(picture && { passId: form.id, picture });
    void (picture ? keepPicture(form.id, picture) : forgetPicture());
  };
  /** For a change that takes away what was typed. */
  const withWayBack = (take: () => void, removed?: string, onBack?: () => void) =>
    changeWithWayBack({ [key]: newest.current }, take, { removed, onBack });

  return {
    passes,
    form,
    selectedId,
    isSaved,
    preview,
    change,
    withWayBack,
    /** Takes the fingerprint of the work's file, and its picture if it is one. The former file may be gone by now. */
    attach(original: WorkPassOriginal, picture: ToolAsset | undefined) {
      const put = () => {
        change({ original });
        if (picture) choosePicture(picture);
      };
      if (!form.original) return put();
      withWayBack(put, form.original.name, () => picture && choosePicture(preview));
    },
    /** Puts another pass into the form. What wasn't saved can be brought back. */
    open(next: OpenedForm) {
      if (isSaved || isBlank(form)) setOpened(next);
      else withWayBack(() => setOpened(next));
    },
    /** The form keeps its texts as they were typed: 7,5 stays 7,5. */
    setSaved(updatedAt: string) {
      setOpened({ form: { ...form, updatedAt }, selectedId: form.id, saved: { title: form.title, updatedAt } });
      void forgetPicture();
    },
    /** For a form that was saved, or has nothing worth keeping. */
    forget: () => removeStored(key),
    isBlank: isBlank(form),
  };
}

/** The workshop and the card of each pass go on where they were left. */
const storageKey = (initialWorkId?: string) => (initialWorkId ? `${STORAGE_KEY}:${initialWorkId}` : STORAGE_KEY);

/** The stored form, unless it is empty or the project has a newer pass. */
function firstForm(passes: readonly StoredWorkPass[], initialWorkId?: string): OpenedForm {
  const { form: stored, selectedId, saved } = asRecord(readStoredForm(storageKey(initialWorkId)));
  const form = readPassForm(stored);
  const passWith = (id?: string) => passes.find(({ work }) => work.id === id);
  const isNewest = form && !isBlank(form) && form.updatedAt > (passWith(form.id)?.work.updatedAt ?? '');
  if (isNewest) {
    return { form, selectedId: typeof selectedId === 'string' ? selectedId : undefined, saved: asRecord(saved) };
  }
  const pass = passWith(initialWorkId ?? form?.id);
  return pass ? savedForm(pass) : newForm();
}

/**
 * Meanwhile the element of the pass may have got another name, which doesn't count as a change of the pass. The form takes it
 * over unless somebody has typed a title here.
 */
function withNewTitle(opened: OpenedForm, passes: readonly StoredWorkPass[]): OpenedForm {
  const { form, saved } = opened;
  const { title, updatedAt } = passes.find(({ work }) => work.id === form.id)?.work ?? {};
  const isRenamed = title !== undefined && title !== saved?.title && updatedAt === saved?.updatedAt;
  return isRenamed && form.title === saved?.title
    ? { ...opened, form: { ...form, title }, saved: { title, updatedAt } }
    : opened;
}

/** Whether nothing was typed into a form. */
function isBlank(form: PassForm): boolean {
  const { id, updatedAt } = form;
  return JSON.stringify(form) === JSON.stringify({ ...newForm().form, id, updatedAt });
}
