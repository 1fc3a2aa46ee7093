import { type FormEvent, type ReactNode, useState } from 'react';
import { LONGEST_BODY } from '../../../model/records/limits';
import { useLocale } from '../../../shell/language/locale';
import { FormFoot } from '../../../ui/fields/form-foot';
import { PanelField } from '../../../ui/fields/panel-field';
import { MotifIcon } from '../../../ui/icons/motif-icon';
import { Row } from '../../../ui/pieces/row';
import { APP_DEPOT_TEXTS } from './app-depot-texts';
import type { AddedKind, QuickAddDraft } from './quick-add-draft';

export type AddedFile = 'image' | 'video' | 'file';

interface Kind {
  kind: AddedKind;
  motif: string;
  title: Words;
  hint: Words;
}

/** This form has its texts in German and English only. */
type Words = readonly [german: string, english: string];

const KINDS: readonly Kind[] = [
  {
    kind: 'note',
    motif: 'note',
    title: ['Beitrag', 'Post'],
    hint: ['Gedanke, Text oder Notiz', 'A thought, text or note'],
  },
  {
    kind: 'map',
    motif: 'order',
    title: ['Ordnung', 'Order'],
    hint: ['Inhalte zusammenhalten', 'Keep content together'],
  },
  { kind: 'task', motif: 'task', title: ['Aufgabe', 'Task'], hint: ['Direkt abhaken', 'Check it off'] },
];

const FILES: readonly { kind: AddedFile; motif: string; title: Words }[] = [
  { kind: 'image', motif: 'image', title: ['Bild', 'Image'] },
  { kind: 'video', motif: 'video', title: ['Video', 'Video'] },
  { kind: 'file', motif: 'document', title: ['PDF', 'PDF'] },
];

const KEEPS_FORMAT: Words = [
  'Medien behalten ihr Format. Das Vorschauelement bleibt quadratisch.',
  'Media keeps its format. The preview element remains square.',
];

function useWords() {
  const lang = useLocale().locale === 'de' ? 'de' : 'en';
  return { lang, words: ([german, english]: Words) => (lang === 'de' ? german : english) };
}

interface KindChoiceProps {
  onKind(kind: AddedKind): void;
  onFiles(kind: AddedFile): void;
  /** Leads to the apps of the device. */
  onApps?(): void;
  mediaOnly?: boolean;
  /** Rows for further ways to get an element. */
  children?: ReactNode;
}

/** What can be made by hand, and the kinds of files that can be added. */
export function KindChoice({ onKind, onFiles, onApps, mediaOnly = false, children }: KindChoiceProps) {
  const { p, locale } = useLocale();
  const { lang, words } = useWords();
  return (
    <div className="vx-quick-add" lang={lang}>
      {!mediaOnly && (
        <ul className="k-list">
          {KINDS.map(({ kind, motif, title, hint }) => (
            <Row
              key={kind}
              title={words(title)}
              note={words(hint)}
              start={<MotifIcon name={motif} />}
              onClick={() => onKind(kind)}
            />
          ))}
          {onApps && (
            <Row
              title={p(APP_DEPOT_TEXTS.title)}
              note={p(APP_DEPOT_TEXTS.body)}
              lang={locale}
              start={<MotifIcon name="apps" />}
              onClick={onApps}
            />
          )}
        </ul>
      )}
      <div className="vx-quick-media">
        {FILES.map(({ kind, motif, title }) => (
          <button key={kind} type="button" onClick={() => onFiles(kind)}>
            <MotifIcon name={motif} />
            {words(title)}
          </button>
        ))}
      </div>
      {children && <ul className="k-list full">{children}</ul>}
      <p className="k-small">{words(KEEPS_FORMAT)}</p>
    </div>
  );
}

interface QuickAddFormProps {
  draft: QuickAddDraft;
  onDraft(draft: QuickAddDraft): void;
  onCreate(draft: QuickAddDraft): void;
  /** Leads back to the kinds. */
  onBack(): void;
}

/** The name and content of an element that is made by hand. */
export function QuickAddForm({ draft, onDraft, onCreate, onBack }: QuickAddFormProps) {
  const { lang, words } = useWords();
  const [isBlank, setIsBlank] = useState(false);
  const submit = (event: FormEvent) => {
    event.preventDefault();
    const name = draft.name.trim();
    setIsBlank(!name);
    if (name) onCreate({ ...draft, name });
  };
  return (
    <form className="k-form" lang={lang} noValidate onSubmit={submit}>
      <PanelField
        label={words(['Name', 'Name'])}
        wrong={isBlank ? words(['Gib dem Element einen Namen.', 'Give the element a name.']) : undefined}
      >
        <input
          // biome-ignore lint/a11y/noAutofocus: the kind was chosen to name something
          autoFocus
          required
          maxLength={120}
          dir="auto"
          value={draft.name}
          onChange={(event) => onDraft({ ...draft, name: event.target.value })}
        />
      </PanelField>
      <PanelField label={words(['Inhalt', 'Content'])}>
        <textarea
          rows={4}
          maxLength={LONGEST_BODY}
          dir="auto"
          value={draft.body}
          onChange={(event) => onDraft({ ...draft, body: event.target.value })}
        />
      </PanelField>
      <FormFoot
        save={words(['Auf die Map legen', 'Place on map'])}
        back={words(['Auswahl', 'Choose'])}
        onBack={onBack}
      />
    </form>
  );
}
