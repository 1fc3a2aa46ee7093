import { useEffect } from 'react';
import { WORDS } from '../../../content/texts/words';
import { ADD_ENTRY_LABEL } from '../../../content/texts/workspace-labels';
import { AGENDA_KINDS } from '../../../content/vocabulary/agenda-kinds';
import { entryRef } from '../../../model/edit/element-index';
import { entryToday } from '../../../model/element/due';
import { lastingKey } from '../../../model/element/kept-refs';
import { type ElementRef, parseElementKey } from '../../../model/records/element-ref';
import { useLocale } from '../../../shell/language/locale';
import { IconButton } from '../../../ui/icons/icon';
import { AgendaKindIcon } from '../../../ui/icons/system-icon';
import { closeConfirmation } from '../../../ui/notices/confirm-stored';
import { useBackAction } from '../../../ui/overlay/back-action';
import { FormSheet } from '../../../ui/overlay/form-sheet';
import { pageHistory } from '../../../ui/overlay/history';
import type { OverlayStack } from '../../../ui/overlay/use-overlay-stack';
import { removeElement } from '../../../ui/removing/remove-element';
import type { WorkspacePageProps } from '../../page-props';
import { type AgendaDraft, agendaKey } from './agenda-draft';
import { AgendaForm, type AgendaFormProps } from './agenda-form';
import { AGENDA_LABELS } from './agenda-texts';

interface AgendaEditorProps
  extends Omit<AgendaFormProps, 'kind' | 'edited' | 'onClose' | 'onReopen'>,
    Pick<WorkspacePageProps, 'root' | 'preview' | 'backActionRef'> {
  editor: OverlayStack<AgendaDraft>;
  /** Leaves the form for everything that the entry holds. */
  onOpen(ref: ElementRef): void;
}

/** The form for an entry, at the bottom of the page so that the agenda stays visible. */
export function AgendaEditor({ editor, root, preview, backActionRef, onOpen, ...form }: AgendaEditorProps) {
  const { p, t } = useLocale();
  const { active, open, close } = editor;
  const isOpen = active !== undefined && !preview;
  useBackAction(backActionRef, isOpen, close);
  useEffect(() => {
    if (isOpen) closeConfirmation();
  }, [isOpen]);
  if (!isOpen) return null;

  // Values from the history may be outdated or invalid.
  const kind = AGENDA_KINDS.find((known) => known === active?.kind);
  const entry = readEntry(active?.key);
  const edited = entry && entryToday(root, entry);
  const leaveTo = (ref: ElementRef) => {
    void close();
    pageHistory.afterStep(() => onOpen(ref));
  };
  return (
    <FormSheet
      title={p(kind ? AGENDA_LABELS[kind] : ADD_ENTRY_LABEL)}
      onClose={close}
      source={`korvo:${agendaKey(root.id)}`}
      tools={
        edited ? (
          <>
            <IconButton name="open" label={p(WORDS.open)} onClick={() => leaveTo(entryRef(edited))} />
            <IconButton
              name="remove"
              label={p(WORDS.remove)}
              onClick={() => removeElement(form, entryRef(edited), () => void close())}
            />
          </>
        ) : (
          !kind && <IconButton name="close" label={t('close')} onClick={() => close()} />
        )
      }
    >
      {kind ? (
        <AgendaForm
          key={`${kind} ${entry ? lastingKey(root, entry) : ''}`}
          {...form}
          kind={kind}
          edited={edited}
          onClose={() => close()}
          onReopen={() => open(active)}
        />
      ) : (
        <div className="kinds">
          {AGENDA_KINDS.map((choice, at) => (
            <button
              key={choice}
              type="button"
              data-autofocus={at === 0 || undefined}
              onClick={() => open({ kind: choice }, true)}
            >
              <span className="k-tool">
                <AgendaKindIcon kind={choice} />
              </span>
              {p(AGENDA_LABELS[choice])}
            </button>
          ))}
        </div>
      )}
    </FormSheet>
  );
}

function readEntry(key: unknown): ElementRef | undefined {
  try {
    return typeof key === 'string' ? parseElementKey(key) : undefined;
  } catch {
    return undefined;
  }
}
