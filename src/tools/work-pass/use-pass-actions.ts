import { useRef, useState } from 'react';
import { timeAfter } from '../../base/dates';
import type { LocalizedText } from '../../base/languages';
import { errorCode, refuse } from '../../base/refuse';
import { WORK_PASS_LABELS as LABELS } from '../../content/workshop/work-pass-labels';
import type { BoardDocument } from '../../model/board/types';
import { LONGEST_PASS, parseWorkPass, WORK_PASS_MAX_BYTES, type WorkPass } from '../../model/element/text/work-pass';
import { listWorkPasses, workPassToolResult } from '../../model/tool-records/work-pass-list';
import { pickFiles } from '../../shell/files/pick-files';
import { saveBlob, saveJson } from '../../shell/files/save-file';
import { useLocale } from '../../shell/language/locale';
import type { PublicToolProps } from '../public-tool/public-tool';
import { useToolMessage } from '../public-tool/tool-actions';
import { pdfInputOf } from './describe-pass';
import { formOf, passOf } from './pass-form';
import { renderWorkPassPages } from './render-pages';
import type { PassInForm } from './use-pass-form';
import { readWorkFile } from './work-file';

/** What went wrong, by the code of the error. */
const FAILURES: Readonly<Record<string, LocalizedText>> = {
  'workpass-pdf-pages': LABELS.pdfPages,
  'pass-file': LABELS.wrongFile,
};

/** In bytes. */
const LARGEST_IMPORT = 40_000;

/** Saves the pass in the form, writes it to files and reads it from them, with the messages about that. */
export function usePassActions(
  pass: PassInForm,
  { onCreate, onCollect }: Partial<Pick<PublicToolProps, 'onCollect' | 'onCreate'>>,
) {
  const { locale } = useLocale();
  const [isBusy, setBusy] = useState(false);
  const isRunning = useRef(false);
  const { message, setMessage, tellStored, clear } = useToolMessage();
  const [fileProblem, setFileProblem] = useState<LocalizedText>();

  const clearMessages = () => {
    clear();
    setFileProblem(undefined);
  };
  /** One action at a time. A failed one leaves the form as it is. Returns whether it has succeeded. */
  const run = async (action: () => Promise<unknown>): Promise<boolean> => {
    if (isRunning.current) return false;
    isRunning.current = true;
    setBusy(true);
    clearMessages();
    try {
      await action();
      return true;
    } catch (failure) {
      const code = errorCode(failure);
      if (code === 'dopus-preview') setFileProblem(LABELS.previewLimit);
      else setMessage({ text: FAILURES[code] ?? LABELS.failed, isWrong: true });
      return false;
    } finally {
      isRunning.current = false;
      setBusy(false);
    }
  };
  const currentPass = (): WorkPass => ({ ...passOf(pass.form), updatedAt: timeAfter(pass.form.updatedAt) });

  return {
    isBusy,
    message,
    fileProblem,
    clearMessages,

    save: () =>
      run(async () => {
        const saved = currentPass();
        const kept = onCreate
          ? onCreate(workPassToolResult(saved, pass.preview))
          : (onCollect?.(saved.title, JSON.stringify(saved)) ?? refuse('unavailable'));
        pass.setSaved(saved.updatedAt);
        tellStored(kept, { text: LABELS.saved, isTrueOf: (project) => isStored(project, saved) });
      }),

    exportPdf: () =>
      run(async () => {
        const saved = currentPass();
        const file = await renderWorkPassPages(pdfInputOf(saved, locale, pass.preview?.src));
        await saveBlob(file, `dOPUS-${saved.id}.pdf`);
      }),

    exportJson: () =>
      run(async () => {
        const saved = currentPass();
        await saveJson(saved, `dOPUS-${saved.id}.json`, LONGEST_PASS);
      }),

    async importJson(): Promise<void> {
      const [file] = await pickFiles({ accept: 'application/json,.json' });
      if (!file) return;
      await run(async () => {
        if (file.size > LARGEST_IMPORT) refuse('pass-file');
        const imported = parseWorkPass(await file.text()) ?? refuse('pass-file');
        pass.open({ form: formOf(imported) });
      });
    },

    async attachFile(): Promise<void> {
      const [file] = await pickFiles({ accept: '' });
      if (!file) return;
      clearMessages();
      if (file.size > WORK_PASS_MAX_BYTES) return setFileProblem(LABELS.fileLimit);
      if (file.size === 0) return setFileProblem(LABELS.emptyFile);
      await run(async () => {
        const { original, preview } = await readWorkFile(file);
        pass.attach(original, preview);
      });
    },
  };
}

const isStored = (root: BoardDocument, { id, updatedAt }: WorkPass): boolean =>
  listWorkPasses(root).some(({ work }) => work.id === id && work.updatedAt === updatedAt);
