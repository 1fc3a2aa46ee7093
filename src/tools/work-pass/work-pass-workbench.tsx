import { useMemo, useRef, useState } from 'react';
import { utcText } from '../../base/dates';
import { errorCode, refuse } from '../../base/refuse';
import { ART_KINDS, WORK_PASS_LABELS as LABELS } from '../../content/workshop/work-pass-labels';
import type { BoardDocument } from '../../model/board/types';
import type { ToolAsset } from '../../model/tool-records/tool-result';
import {
  checkWorkPass,
  LONGEST_PASS,
  newWorkPass,
  parseWorkPass,
  type WorkPass,
} from '../../model/tool-records/work-pass';
import {
  listWorkPasses,
  type StoredWorkPass,
  workPassImageOf,
  workPassToolResult,
} from '../../model/tool-records/work-pass-list';
import { pickFiles } from '../../shell/files/pick-files';
import { saveBlob, saveJson } from '../../shell/files/save-file';
import { useLocale } from '../../shell/language/locale';
import { PanelField } from '../../ui/fields/panel-field';
import { SelectInput } from '../../ui/fields/select-input';
import { Icon } from '../../ui/icons/icon';
import { Fold } from '../../ui/pieces/fold';
import type { PublicToolProps } from '../public-tool/public-tool';
import { ToolActions, useToolMessage } from '../public-tool/tool-actions';
import { ToolFrame } from '../public-tool/tool-frame';
import { artKindLabel, type PassLabel, pdfInputOf } from './describe-pass';
import { renderWorkPassPages } from './render-pages';
import { StepList } from './step-list';
import { readWorkFile } from './work-file';
import './work-pass.css';

interface WorkPassWorkbenchProps extends Partial<Pick<PublicToolProps, 'onCollect' | 'onCreate'>> {
  root: BoardDocument;
  initialWorkId?: string;
}

interface Opened {
  work: WorkPass;
  preview?: ToolAsset;
  /** The pass that is marked in the list. */
  selectedId?: string;
}

type TextField = 'title' | 'artist' | 'technique' | 'material' | 'edition' | 'rights' | 'source' | 'externalReference';

const FIELDS: readonly [field: TextField, label: PassLabel, length: number][] = [
  ['technique', 'technique', 180],
  ['material', 'material', 240],
  ['edition', 'edition', 80],
];
const AREAS: readonly [field: TextField, label: PassLabel, length: number][] = [
  ['rights', 'rights', 600],
  ['source', 'source', 600],
  ['externalReference', 'external', 800],
];

const REVIEWS = ['unreviewed', 'documented'] as const;
/** In bytes. */
const LARGEST_IMPORT = 40_000;

const touched = (work: WorkPass): WorkPass => ({ ...work, updatedAt: utcText(Date.now()) });

/** Writes the pass of a work of art: its facts, how it was made, and the fingerprint of its file. */
export function WorkPassWorkbench({ root, onCreate, onCollect, initialWorkId }: WorkPassWorkbenchProps) {
  const { locale, p } = useLocale();
  const passes = useMemo(() => listWorkPasses(root), [root]);
  const openStored = ({ work, node }: StoredWorkPass): Opened => ({
    work,
    preview: workPassImageOf(root, node),
    selectedId: work.id,
  });
  const [{ work, preview, selectedId }, setOpened] = useState((): Opened => {
    const stored = passes.find((pass) => pass.work.id === initialWorkId);
    return stored ? openStored(stored) : { work: newWorkPass() };
  });
  const [isBusy, setBusy] = useState(false);
  const isRunning = useRef(false);
  const { message, setMessage, clear } = useToolMessage();
  const problem = checkWorkPass(work);
  const label = (key: PassLabel) => p(LABELS[key]);

  const open = (opened: Opened) => {
    setOpened(opened);
    clear();
  };
  const change = (fields: Partial<WorkPass>) => {
    setOpened((opened) => ({ ...opened, work: touched({ ...opened.work, ...fields }) }));
    clear();
  };

  /** One action at a time. A failed one leaves the pass as it is. */
  const run = async (action: () => Promise<unknown> | undefined) => {
    if (isRunning.current) return;
    isRunning.current = true;
    setBusy(true);
    clear();
    try {
      await action();
    } catch (failure) {
      const text = errorCode(failure) === 'dopus-preview' ? LABELS.previewLimit : LABELS.failed;
      setMessage({ text, isWrong: true });
    } finally {
      isRunning.current = false;
      setBusy(false);
    }
  };
  const currentPass = (): WorkPass => (problem ? refuse('dopus-invalid') : touched(work));

  const save = () =>
    run(async () => {
      const saved = currentPass();
      if (onCreate) onCreate(workPassToolResult(saved, preview));
      else if (onCollect) onCollect(saved.title, JSON.stringify(saved));
      else refuse('unavailable');
      setOpened((opened) => ({ ...opened, work: saved, selectedId: saved.id }));
      setMessage({ text: LABELS.saved });
    });
  const exportWorkPassPdf = () =>
    run(async () => {
      const saved = currentPass();
      const file = await renderWorkPassPages(pdfInputOf(saved, p, preview?.src, locale === 'ar'));
      await saveBlob(file, `dOPUS-${saved.id}.pdf`);
    });
  const exportJson = () =>
    run(async () => {
      const saved = currentPass();
      await saveJson(saved, `dOPUS-${saved.id}.json`, LONGEST_PASS);
    });
  const attachWorkFile = async () => {
    const [file] = await pickFiles({ accept: '' });
    if (!file) return;
    await run(async () => {
      const { original, preview: picture } = await readWorkFile(file);
      // What was typed in the meantime stays.
      setOpened((opened) => ({
        ...opened,
        work: touched({ ...opened.work, original }),
        preview: picture ?? opened.preview,
      }));
    });
  };
  const importJson = async () => {
    const [file] = await pickFiles({ accept: 'application/json,.json' });
    if (!file) return;
    await run(async () => {
      if (file.size > LARGEST_IMPORT) refuse('file');
      const imported = parseWorkPass(await file.text()) ?? refuse('file');
      setOpened({ work: imported });
    });
  };

  const textField = ([field, key, length]: (typeof FIELDS)[number]) => (
    <PanelField key={field} label={label(key)} className="">
      <input maxLength={length} value={work[field]} onChange={({ target }) => change({ [field]: target.value })} />
    </PanelField>
  );
  const kinds = Object.keys(ART_KINDS);
  const { original } = work;

  return (
    <ToolFrame
      action="dopus"
      family="dOPUS"
      className="vx-dopus-workbench"
      title={label('title')}
      about={label('intro')}
      form={
        <>
          <Fold title={label('collection')} note={`· ${passes.length}`}>
            {passes.length === 0 && <p className="k-small">{label('empty')}</p>}
            {passes.map((pass) => (
              <button
                key={pass.work.id}
                type="button"
                className="stored"
                aria-pressed={pass.work.id === selectedId}
                disabled={isBusy}
                onClick={() => open(openStored(pass))}
              >
                <b dir="auto">{pass.work.title}</b>
                <small>
                  <bdi>{pass.work.artist}</bdi> · {label(pass.work.review)}
                </small>
              </button>
            ))}
          </Fold>
          <div className="vx-tool-fields">
            {textField(['title', 'name', 120])}
            {textField(['artist', 'artist', 120])}
            <PanelField label={label('kind')} className="">
              <SelectInput
                options={kinds.includes(work.kind) ? kinds : [work.kind, ...kinds]}
                value={work.kind}
                label={(kind) => artKindLabel(kind, p)}
                onChange={(kind) => change({ kind })}
              />
            </PanelField>
            <PanelField label={label('date')} className="">
              <input
                type="date"
                value={work.createdOn}
                onChange={({ target }) => change({ createdOn: target.value as WorkPass['createdOn'] })}
              />
            </PanelField>
            {FIELDS.map(textField)}
            <PanelField label={label('review')} className="">
              <SelectInput
                options={REVIEWS}
                value={work.review}
                label={label}
                onChange={(review) => change({ review })}
              />
            </PanelField>
            {AREAS.map(([field, key, length]) => (
              <PanelField key={field} label={label(key)} className="vx-tool-wide">
                <textarea
                  rows={1}
                  maxLength={length}
                  value={work[field]}
                  onChange={({ target }) => change({ [field]: target.value })}
                />
              </PanelField>
            ))}
          </div>
          <p className="k-small">{label('statusNote')}</p>
        </>
      }
    >
      <StepList steps={work.steps} onChange={(steps) => change({ steps })} />
      <div className="file">
        <div>
          <button type="button" className="k-button quiet" disabled={isBusy} onClick={attachWorkFile}>
            <Icon name="import" />
            {label('original')}
          </button>
          <p className="k-small">{label('fileNote')}</p>
        </div>
        {preview && <img src={preview.src} alt={label('preview')} />}
        {original && (
          <p className="k-small print">
            <b dir="auto">{original.name}</b>
            <br />
            <bdi dir="ltr">
              {original.mime} · {original.size} bytes / 16777216
            </bdi>
            <code>SHA-256: {original.sha256}</code>
          </p>
        )}
      </div>
      {problem && (
        <p className="vx-tool-invalid" role="status">
          {label('invalid')}
        </p>
      )}
      <ToolActions
        message={message}
        saveLabel={LABELS.save}
        canSave={!isBusy && !problem}
        onSave={onCreate || onCollect ? save : undefined}
      >
        <button type="button" className="k-button quiet" disabled={isBusy || !!problem} onClick={exportWorkPassPdf}>
          {label('pdf')}
        </button>
        <button type="button" className="k-button quiet" disabled={isBusy || !!problem} onClick={exportJson}>
          {label('json')}
        </button>
        <button type="button" className="k-button" disabled={isBusy} onClick={() => open({ work: newWorkPass() })}>
          <Icon name="plus" />
          {label('new')}
        </button>
        <button type="button" className="k-button" disabled={isBusy} onClick={importJson}>
          <Icon name="import" />
          {label('import')}
        </button>
      </ToolActions>
    </ToolFrame>
  );
}
