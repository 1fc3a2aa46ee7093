import { type FormEvent, useState } from 'react';
import { KIND_LABELS } from '../../../content/texts/kinds/kind-labels';
import { translatedTitle } from '../../../model/board/shown-title';
import type { BoardDocument } from '../../../model/board/types';
import { shownName } from '../../../model/edit/naming';
import { useLocale } from '../../../shell/language/locale';
import { PanelField } from '../../../ui/fields/panel-field';
import { useKeptState } from '../../../ui/fields/use-kept-form';
import { Icon, IconButton } from '../../../ui/icons/icon';

interface ThoughtFormProps {
  board: BoardDocument;
  /** Returns whether the project took the thought. */
  onNote(anchorId: string | undefined, text: string): boolean;
  onBack(): void;
}

/** A thought about the board, or about one of its elements. */
export function ThoughtForm({ board, onNote, onBack }: ThoughtFormProps) {
  const { p, locale } = useLocale();
  const [anchor, setAnchor] = useState('');
  const [text, setText] = useKeptState(`thought:${board.id}`, '');
  const submit = (event: FormEvent) => {
    event.preventDefault();
    if (text.trim() && onNote(anchor || undefined, text.trim())) setText('');
  };
  return (
    <form className="vx-capture" data-vx-control onSubmit={submit}>
      <header>
        <IconButton name="return" label={p(KIND_LABELS.back)} onClick={onBack} />
        <b>{p(KIND_LABELS.thought)}</b>
      </header>
      <PanelField label={p(KIND_LABELS.anchor)}>
        <select value={anchor} onChange={(event) => setAnchor(event.target.value)}>
          <option value="">{translatedTitle(board.title, locale)}</option>
          {board.nodes.map((node) => (
            <option key={node.id} value={node.id}>
              {shownName(node, board, locale)}
            </option>
          ))}
        </select>
      </PanelField>
      <PanelField label={p(KIND_LABELS.thought)}>
        <textarea
          rows={5}
          maxLength={10_000}
          dir="auto"
          placeholder={p(KIND_LABELS.write)}
          value={text}
          // biome-ignore lint/a11y/noAutofocus: it was opened to write
          autoFocus
          onChange={(event) => setText(event.target.value)}
        />
      </PanelField>
      <button type="submit" className="k-button main" disabled={!text.trim()}>
        <Icon name="plus" size={20} /> {p(KIND_LABELS.thought)}
      </button>
    </form>
  );
}
