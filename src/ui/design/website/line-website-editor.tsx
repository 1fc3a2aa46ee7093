import { useState } from 'react';
import { clamp } from '../../../base/clamp';
import { generateId } from '../../../base/ids';
import { LINE_WEBSITE_LABELS as LABELS } from '../../../content/texts/sharing/line-website-labels';
import { WORDS } from '../../../content/texts/words';
import type { BoardNode } from '../../../model/board/types';
import {
  addLineSection,
  changeLineSection,
  defaultLineWebsite,
  moveLineSection,
  restackLineSections,
} from '../../../model/edit/line-sections';
import { formText } from '../../../model/element/text/element-text';
import type { ElementKey } from '../../../model/records/element-ref';
import { type LineWebsite, MOST_LINE_SCREENS, MOST_LINE_SECTIONS } from '../../../model/records/line-website';
import { useLocale } from '../../../shell/language/locale';
import { CheckField } from '../../fields/check-field';
import { ColourInput } from '../../fields/colour-input';
import { FieldLabel } from '../../fields/field-label';
import { NumberInput } from '../../fields/number-input';
import { useKeptState } from '../../fields/use-kept-state';
import { Icon, IconButton } from '../../icons/icon';
import { offerUndo } from '../../notices/offer-undo';
import { Fold } from '../../pieces/fold';
import type { Step } from '../../project-access';
import { PagePreview } from './page-preview';
import { SectionFields } from './section-fields';

const KINDS = ['text', 'image', 'link'] as const;

interface LineWebsiteEditorProps {
  node: BoardNode;
  /** The `lastingKey` of the element. */
  name: ElementKey;
  /** Without a page, the line shows its cards. */
  onChange: (website: LineWebsite | undefined) => Step | undefined;
}

/** The web page that an element's line can show in place of its cards. While it doesn't, the device keeps the page. */
export function LineWebsiteEditor({ node, name, onChange }: LineWebsiteEditorProps) {
  const { p, locale } = useLocale();
  const website = node.elementPresentation?.lineWebsite;
  const [hidden, setHidden] = useKeptState<LineWebsite | undefined>(`own-page:${name}`, undefined);
  const show = (isOn: boolean) => {
    setHidden(website);
    onChange(isOn ? (hidden ?? defaultLineWebsite(node, formText(node, locale))) : undefined);
  };
  return (
    <Fold title={p(LABELS.title)} className="vx-website-editor">
      <p className="k-small">{p(LABELS.hint)}</p>
      <CheckField label={p(LABELS.enabled)} checked={website !== undefined} onChange={show} />
      {website && <PageEditor {...{ website, onChange }} ink={node.color} />}
    </Fold>
  );
}

interface PageEditorProps {
  website: LineWebsite;
  ink: string;
  onChange: (website: LineWebsite) => Step | undefined;
}

function PageEditor({ website, ink, onChange }: PageEditorProps) {
  const { p } = useLocale();
  const [chosenId, choose] = useState('');
  const { screens, background, sections } = website;
  const selected = sections.find(({ id }) => id === chosenId) ?? sections[0];
  const nameOf = ({ title, kind }: (typeof sections)[number]) => title || p(LABELS[kind]);

  const add = (kind: (typeof KINDS)[number]) => {
    const id = generateId();
    onChange(addLineSection(website, id, kind, p(LABELS[kind])));
    choose(id);
  };
  return (
    <>
      <FieldLabel name={p(LABELS.length)}>
        <NumberInput
          min={1}
          max={MOST_LINE_SCREENS}
          required
          value={screens}
          onChange={(count) => onChange({ ...website, screens: clamp(Math.round(count ?? 1), 1, MOST_LINE_SCREENS) })}
        />
      </FieldLabel>
      <FieldLabel name={p(LABELS.background)}>
        <ColourInput value={background} onChange={(colour) => onChange({ ...website, background: colour })} />
      </FieldLabel>
      <h3 className="k-h4">{p(LABELS.preview)}</h3>
      <PagePreview
        website={website}
        ink={ink}
        selectedId={selected?.id}
        onSelect={choose}
        onMove={(id, place) => onChange(changeLineSection(website, id, place))}
      />
      <div className="vx-design-pair">
        {KINDS.map((kind) => (
          <button
            key={kind}
            type="button"
            className="k-button quiet"
            disabled={sections.length >= MOST_LINE_SECTIONS}
            data-once
            onClick={() => add(kind)}
          >
            <Icon name="plus" />
            {p(LABELS[kind])}
          </button>
        ))}
        <button type="button" className="k-button quiet" onClick={() => onChange(restackLineSections(website))}>
          {p(LABELS.arrange)}
        </button>
      </div>
      <ol className="vx-page-sections">
        {sections.map((section, index) => (
          <li key={section.id}>
            <button type="button" aria-pressed={section === selected} onClick={() => choose(section.id)}>
              <bdi>{nameOf(section)}</bdi>
            </button>
            <IconButton
              name="earlier"
              label={`${p(LABELS.earlier)} · ${nameOf(section)}`}
              disabled={index === 0}
              onClick={() => onChange(moveLineSection(website, index, -1))}
            />
            <IconButton
              name="later"
              label={`${p(LABELS.later)} · ${nameOf(section)}`}
              disabled={index === sections.length - 1}
              onClick={() => onChange(moveLineSection(website, index, 1))}
            />
          </li>
        ))}
      </ol>
      {selected && (
        <SectionFields
          key={selected.id}
          section={selected}
          onChange={(changes) => onChange(changeLineSection(website, selected.id, changes))}
          onRemove={() => {
            choose('');
            const step = onChange({ ...website, sections: sections.filter((section) => section !== selected) });
            offerUndo(`${p(WORDS.removed)} · ${nameOf(selected)}`, step);
          }}
        />
      )}
    </>
  );
}
