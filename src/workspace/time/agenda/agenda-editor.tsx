import { useEffect, useRef } from 'react';
import { ADD_ENTRY_LABEL } from '../../../content/texts/workspace-labels';
import { AGENDA_KINDS } from '../../../content/vocabulary/agenda-kinds';
import type { BoardTreeEntry } from '../../../model/board/tree';
import type { BoardDocument } from '../../../model/board/types';
import { entryToday } from '../../../model/element/due';
import { parseElementKey } from '../../../model/records/element-ref';
import { useLocale } from '../../../shell/language/locale';
import { IconButton } from '../../../ui/icons/icon';
import { AgendaKindIcon } from '../../../ui/icons/system-icon';
import { closeConfirmation } from '../../../ui/notices/confirm-stored';
import { useBackAction } from '../../../ui/overlay/back-action';
import { pageHistory } from '../../../ui/overlay/history';
import { useOverlay } from '../../../ui/overlay/use-overlay';
import type { OverlayStack } from '../../../ui/overlay/use-overlay-stack';
import type { WorkspacePageProps } from '../../page-props';
import { type AgendaDraft, agendaKey } from './agenda-draft';
import { AgendaForm, type AgendaFormProps } from './agenda-form';
import { AGENDA_LABELS } from './agenda-texts';

interface AgendaEditorProps
  extends Omit<AgendaFormProps, 'kind' | 'edited' | 'onClose'>,
    Pick<WorkspacePageProps, 'root' | 'preview' | 'backActionRef'> {
  editor: OverlayStack<AgendaDraft>;
}

/** The form for an entry, at the bottom of the page so that the agenda stays visible. */
export function AgendaEditor({ editor, root, preview, backActionRef, onOpen, ...form }: AgendaEditorProps) {
  const { p, t } = useLocale();
  const sheet = useRef<HTMLElement>(null);
  const { active, open, close } = editor;
  const isOpen = active !== undefined && !preview;
  useOverlay({ open: isOpen, onClose: close, source: `korvo:${agendaKey(root.id)}`, history: false, surface: sheet });
  useBackAction(backActionRef, isOpen, close);
  useEffect(() => {
    if (isOpen) closeConfirmation();
  }, [isOpen]);
  if (!isOpen) return null;

  // Values from the history may be outdated or invalid.
  const kind = AGENDA_KINDS.find((known) => known === active?.kind);
  const title = p(kind ? AGENDA_LABELS[kind] : ADD_ENTRY_LABEL);
  return (
    <section ref={sheet} className="k-sheet" role="dialog" aria-label={title} data-kfw-no-gesture>
      <header>
        <IconButton name="return" label={t('close')} onClick={() => close()} />
        <h2 className="k-h4">{title}</h2>
      </header>
      {kind ? (
        <AgendaForm
          key={`${kind} ${active?.key}`}
          {...form}
          kind={kind}
          edited={findEdited(root, active?.key)}
          onClose={() => close()}
          onOpen={(ref) => {
            void close();
            pageHistory.afterStep(() => onOpen(ref));
          }}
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
    </section>
  );
}

function findEdited(root: BoardDocument, key: unknown): BoardTreeEntry | undefined {
  try {
    return typeof key === 'string' ? entryToday(root, parseElementKey(key)) : undefined;
  } catch {
    return undefined;
  }
}
