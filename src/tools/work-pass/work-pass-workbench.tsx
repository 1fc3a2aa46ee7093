import { type ComponentProps, useState } from 'react';
import { fileSizeText } from '../../base/files/file-size';
import { ART_KINDS, WORK_PASS_LABELS as LABELS } from '../../content/workshop/work-pass-labels';
import type { BoardDocument } from '../../model/board/types';
import { useLocale } from '../../shell/language/locale';
import { PanelField } from '../../ui/fields/panel-field';
import { SelectInput } from '../../ui/fields/select-input';
import { Icon } from '../../ui/icons/icon';
import { Fold } from '../../ui/pieces/fold';
import { describeProblem } from '../public-tool/field-problems';
import { ProblemNotice, showProblem } from '../public-tool/problem-notice';
import type { PublicToolProps } from '../public-tool/public-tool';
import { ToolActions } from '../public-tool/tool-actions';
import { ToolField } from '../public-tool/tool-field';
import { ToolFrame } from '../public-tool/tool-frame';
import { artKindLabel, type PassLabel } from './describe-pass';
import { PASS_LENGTHS, type PassForm, passProblems } from './pass-form';
import { StepList } from './step-list';
import { usePassActions } from './use-pass-actions';
import { newForm, savedForm, usePassForm } from './use-pass-form';
import './work-pass.css';

interface WorkPassWorkbenchProps extends Partial<Pick<PublicToolProps, 'onCollect' | 'onCreate'>> {
  root: BoardDocument;
  initialWorkId?: string;
  /** Closes the workbench. Its button saves first. */
  onDone?(): void;
}

const REVIEWS = ['unreviewed', 'documented'] as const;

/** Writes the pass of a work of art: its facts, how it was made, and the fingerprint of its file. */
export function WorkPassWorkbench({ root, onCreate, onCollect, initialWorkId, onDone }: WorkPassWorkbenchProps) {
  const { locale, p } = useLocale();
  const pass = usePassForm(root, initialWorkId);
  const { passes, form, preview } = pass;
  const actions = usePassActions(pass, { onCreate, onCollect });
  const { isBusy, fileProblem, clearMessages } = actions;
  const [isDemanded, setDemanded] = useState(false);
  const problems = passProblems(form);
  const hasProblems = problems.size > 0;
  const label = (key: PassLabel) => p(LABELS[key]);

  const open = (next: Parameters<typeof pass.open>[0]) => {
    pass.open(next);
    clearMessages();
  };
  const change = (fields: Partial<PassForm>) => {
    pass.change(fields);
    clearMessages();
  };

  const finish = async (workbench: Element | null) => {
    const isFinished = pass.isSaved || pass.isBlank;
    if (!isFinished && hasProblems) {
      setDemanded(true);
      return showProblem(workbench);
    }
    if (!isFinished && !(await actions.save())) return;
    pass.forget();
    onDone?.();
  };
  const field = (
    key: keyof typeof PASS_LENGTHS,
    word: PassLabel = key as PassLabel,
    attributes: Partial<ComponentProps<typeof ToolField>> = {},
  ) => (
    <ToolField
      key={`${form.id}.${key}`}
      label={label(word)}
      maxLength={PASS_LENGTHS[key]}
      value={form[key]}
      problem={problems.get(key)}
      isDemanded={isDemanded}
      onChange={(typed) => change({ [key]: typed })}
      {...attributes}
    />
  );
  const area = { kind: 'area', rows: 1, className: 'vx-tool-wide' } as const;
  const review = problems.get('review');
  const nameOf = (key: string): string => {
    const [index, stepField] = key.split('.');
    if (!stepField) return label(key === 'title' ? 'name' : (key as PassLabel));
    return `${label('step')} ${Number(index) + 1} · ${label(stepField === 'body' ? 'detail' : 'minutes')}`;
  };
  const kinds = Object.keys(ART_KINDS);
  const { original } = form;

  const workbench = (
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
            {passes.map((stored) => (
              <button
                key={stored.work.id}
                type="button"
                className="stored"
                aria-pressed={stored.work.id === pass.selectedId}
                disabled={isBusy}
                onClick={() => open(savedForm(stored))}
              >
                <b dir="auto">{stored.work.title}</b>
                <small>
                  <bdi>{stored.work.artist}</bdi> · {label(stored.work.review)}
                </small>
              </button>
            ))}
          </Fold>
          <div className="vx-tool-fields">
            {field('title', 'name')}
            {field('artist')}
            <PanelField label={label('kind')}>
              <SelectInput
                options={kinds.includes(form.kind) ? kinds : [form.kind, ...kinds]}
                value={form.kind}
                label={(kind) => artKindLabel(kind, locale)}
                onChange={(kind) => change({ kind })}
              />
            </PanelField>
            <ToolField
              kind="date"
              label={label('date')}
              value={form.createdOn}
              onChange={(createdOn) => change({ createdOn })}
            />
            {field('technique')}
            {field('material')}
            {field('edition')}
            <PanelField label={label('review')} wrong={review && describeProblem(review, locale)}>
              <SelectInput
                options={REVIEWS}
                value={form.review}
                label={label}
                onChange={(review) => change({ review })}
              />
            </PanelField>
            {field('rights', 'rights', area)}
            {field('source', 'source', area)}
            {field('externalReference', 'external', area)}
          </div>
          <p className="k-small">{label('statusNote')}</p>
        </>
      }
    >
      <StepList
        steps={form.steps}
        problems={problems}
        onChange={(steps) => change({ steps })}
        onRemove={(steps, name) => pass.withWayBack(() => change({ steps }), name)}
      />
      <div className="file">
        <div>
          <button type="button" className="k-button quiet" disabled={isBusy} onClick={actions.attachFile}>
            <Icon name="upload" />
            {label('original')}
          </button>
          <p className="k-small">{label('fileNote')}</p>
          {fileProblem && (
            <p className="k-wrong" role="alert">
              {p(fileProblem)}
            </p>
          )}
        </div>
        {preview && <img src={preview.src} alt={label('preview')} />}
        {original && (
          <p className="k-small print">
            <b dir="auto">{original.name}</b>
            <br />
            <bdi dir="ltr">
              {original.mime} · {fileSizeText(original.size, locale)}
            </bdi>
            <code>SHA-256: {original.sha256}</code>
          </p>
        )}
      </div>
      <ProblemNotice {...{ problems, nameOf }} />
      <ToolActions
        message={actions.message}
        saveLabel={LABELS.save}
        canSave={!isBusy && !hasProblems}
        onSave={onCreate || onCollect ? actions.save : undefined}
      >
        <button type="button" className="k-button quiet" disabled={isBusy || hasProblems} onClick={actions.exportPdf}>
          {label('pdf')}
        </button>
        <button type="button" className="k-button quiet" disabled={isBusy || hasProblems} onClick={actions.exportJson}>
          {label('json')}
        </button>
        <button type="button" className="k-button" disabled={isBusy} onClick={() => open(newForm())}>
          <Icon name="plus" />
          {label('new')}
        </button>
        <button type="button" className="k-button" disabled={isBusy} onClick={actions.importJson}>
          <Icon name="upload" />
          {label('import')}
        </button>
      </ToolActions>
    </ToolFrame>
  );
  if (!onDone) return workbench;
  return (
    <>
      <button
        type="button"
        className="k-button vx-dopus-done"
        data-vx-control
        disabled={isBusy}
        onClick={({ currentTarget }) => finish(currentTarget.nextElementSibling)}
      >
        {label('done')}
      </button>
      {workbench}
    </>
  );
}
