import { type FormEvent, useState } from 'react';
import { KIND_LABELS } from '../../../content/texts/kinds/kind-labels';
import { WORDS } from '../../../content/texts/words';
import { translatedTitle } from '../../../model/board/shown-title';
import type { BoardDocument } from '../../../model/board/types';
import { LONGEST_BODY } from '../../../model/records/limits';
import { useLocale } from '../../../shell/language/locale';
import { ElementOptions } from '../../../ui/fields/element-options';
import { FormFoot } from '../../../ui/fields/form-foot';
import { PanelField } from '../../../ui/fields/panel-field';
import { useKeptState } from '../../../ui/fields/use-kept-state';

interface ThoughtFormProps {
  board: BoardDocument;
  /** Returns whether the project took the thought. */
  onNote(anchorId: string | undefined, text: string): boolean;
  onBack(): void;
  onReopen(): void;
}

/** A thought about the board, or about one of its elements. */
export function ThoughtForm({ board, onNote, onBack, onReopen }: ThoughtFormProps) {
  const { p, locale } = useLocale();
  const [anchor, setAnchor] = useState('');
  const name = `thought:${board.id}`;
  const [text, setText] = useKeptState(name, '');
  const submit = (event: FormEvent) => {
    event.preventDefault();
    if (text.trim() && onNote(anchor || undefined, text.trim())) setText('');
  };
  return (
    <form className="k-form" data-vx-control onSubmit={submit}>
      <PanelField label={p(KIND_LABELS.thought)}>
        <textarea
          rows={5}
          maxLength={LONGEST_BODY}
          dir="auto"
          placeholder={p(KIND_LABELS.write)}
          value={text}
          // biome-ignore lint/a11y/noAutofocus: it was opened to write
          autoFocus
          onChange={(event) => setText(event.target.value)}
        />
      </PanelField>
      <PanelField label={p(KIND_LABELS.anchor)}>
        <select value={anchor} onChange={(event) => setAnchor(event.target.value)}>
          <option value="">{translatedTitle(board.title, locale)}</option>
          <ElementOptions board={board} />
        </select>
      </PanelField>
      <FormFoot
        save={p(WORDS.add)}
        isOff={!text.trim()}
        onBack={() => {
          setText('');
          onBack();
        }}
        again={{ form: name, open: onReopen }}
      />
    </form>
  );
}
