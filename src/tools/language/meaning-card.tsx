/*
 * Shows one meaning with its counterparts in the other language, and offers buttons to edit or
 * remove each meaning and each mapping. The data comes from a language pair worked out elsewhere,
 * already turned so that `from` is on the side of the source language. Nothing is stored here: the
 * buttons send actions through `change`, and the card follows from the next props.
 */
import { COMPARISON_TEXTS as TEXTS } from '../../content/workshop/comparison-texts';
import { useLocale } from '../../shell/language/locale';
import { LOCALE_NAMES } from '../../shell/language/texts';
import { IconButton } from '../../ui/icons/icon';
import type { Meaning, MeaningMapping } from './comparison';
import type { ComparisonAction } from './comparison-state';
import { MeaningText } from './meaning-text';
import type { PairMapping } from './pair-view';

interface MeaningCardProps {
  meaning: Meaning;
  /** What corresponds to it in the other language. Meanings of the target language have none. */
  mappings?: readonly PairMapping[];
  /**
   * Mappings of kind `none` that start at this meaning. They have no second meaning to show, so
   * the card prints just their note and their buttons.
   */
  none?: readonly MeaningMapping[];
  change(action: ComparisonAction): void;
}

/** A meaning, and below it what corresponds to it. */
export function MeaningCard({ meaning, mappings, none = [], change }: MeaningCardProps) {
  // Leaving out `mappings` differs from passing an empty list. With an empty list and no `none`
  // entries the card says that the meaning is unmapped; without the list the comparison with 0
  // fails and nothing is said, as suits a target meaning.
  const { p } = useLocale();
  return (
    <article className="meaning">
      <div className="sense">
        <div>
          <p className="k-small">{LOCALE_NAMES[meaning.language]}</p>
          <h3 className="k-h" lang={meaning.language} dir="auto">
            {meaning.expression}
          </h3>
        </div>
        <MeaningButtons meaning={meaning} change={change} />
        <MeaningText meaning={meaning} />
      </div>
      {mappings?.length === 0 && none.length === 0 && <p className="k-small unmapped">{p(TEXTS.unmapped)}</p>}
      {mappings?.map(({ mapping, from, to, reversed }) => (
        <Counterpart key={mapping.id} {...{ mapping, from, to, reversed, change }} />
      ))}
      {none.map((mapping) => (
        <div key={mapping.id} className="link">
          <p className="k-small">
            <b>{p(TEXTS.none)}</b>
            <br />
            <bdi>{mapping.note}</bdi>
          </p>
          <MappingButtons mapping={mapping} change={change} />
        </div>
      ))}
    </article>
  );
}

/**
 * Shows the relation first and then the counterpart in full. The mapping and the meaning `to` have
 * separate buttons, since removing the link and removing the meaning are different actions.
 */
function Counterpart({ mapping, from, to, reversed, change }: PairMapping & Pick<MeaningCardProps, 'change'>) {
  const { p } = useLocale();
  // Finds the meaning at which the stored mapping begins. Take German as source and English as
  // target: for a mapping stored from English to German, `from` is still the German meaning and
  // `reversed` is true, so the direction starts with the language of `to`, English.
  const start = reversed ? to : from;
  return (
    <>
      <div className="link">
        <p className="k-small">
          <b>{p(TEXTS[mapping.kind])}</b>
          <br />
          {p(TEXTS.direction)}:{' '}
          <bdi dir="ltr">
            {LOCALE_NAMES[start.language]} → {LOCALE_NAMES[mapping.targetLanguage]}
          </bdi>
          {mapping.note && (
            <>
              <br />
              <bdi>{mapping.note}</bdi>
            </>
          )}
        </p>
        <MappingButtons mapping={mapping} change={change} />
      </div>
      <div className="sense">
        <h4 className="k-h4">
          <span lang={from.language}>{from.expression}</span> ↔ <b lang={to.language}>{to.expression}</b>
        </h4>
        <MeaningButtons meaning={to} name={to.expression} change={change} />
        <MeaningText meaning={to} />
      </div>
    </>
  );
}

interface ButtonsProps extends Pick<MeaningCardProps, 'change'> {
  /** Tells these buttons from those of the meaning above. */
  name?: string;
}

/**
 * Editing hands over the whole meaning, while removing needs just its id.
 */
function MeaningButtons({ meaning, name, change }: ButtonsProps & { meaning: Meaning }) {
  const { p } = useLocale();
  // A counterpart has the same two icons as the card's own meaning, so its expression is added to
  // keep the labels distinct, as in "edit · bank".
  const label = (text: string) => (name ? `${text} · ${name}` : text);
  return (
    <>
      <IconButton name="edit" label={label(p(TEXTS.edit))} onClick={() => change({ type: 'write', meaning })} />
      <IconButton
        name="remove"
        label={label(p(TEXTS.remove))}
        onClick={() => change({ type: 'remove-meaning', id: meaning.id })}
      />
    </>
  );
}

/**
 * Adds the word for the relation to both labels, because these buttons stand next to those of the
 * meanings and act on the link instead.
 */
function MappingButtons({ mapping, change }: ButtonsProps & { mapping: MeaningMapping }) {
  const { p } = useLocale();
  const relation = p(TEXTS.relation);
  return (
    <>
      <IconButton
        name="edit"
        label={`${p(TEXTS.edit)} · ${relation}`}
        onClick={() => change({ type: 'edit-mapping', mapping })}
      />
      <IconButton
        name="remove"
        label={`${p(TEXTS.remove)} · ${relation}`}
        onClick={() => change({ type: 'remove-mapping', id: mapping.id })}
      />
    </>
  );
}
