/*
 * Renders the body of a meaning: its definition, then whichever of context, model use, source and
 * dictionary origin are present. `SourceText` decides for both the typed source and the
 * dictionary's source whether a link is shown. `Provenance` is exported because the editor shows
 * it as well, without the rest of the text.
 */
import { joinParts } from '../../base/text';
import { httpsUrlOrNothing } from '../../base/web-address';
import { COMPARISON_TEXTS as TEXTS } from '../../content/workshop/comparison-texts';
import { meaningOrigin } from '../../model/tool-records/word-tiles';
import { useLocale } from '../../shell/language/locale';
import { Fold } from '../../ui/pieces/fold';
import type { LexicalSource, Meaning } from './comparison';

/** Everything that a meaning says, in its own language. */
export function MeaningText({ meaning }: { meaning: Meaning }) {
  const { p } = useLocale();
  const { language, definition, context, source, modelUse, lexical } = meaning;
  return (
    <div className="text">
      <p className="k-read" lang={language} dir="auto">
        {definition}
      </p>
      {context && (
        <p className="k-small" lang={language} dir="auto">
          {context}
        </p>
      )}
      {modelUse && (
        <p className="k-small">
          {p(TEXTS.model)}: <bdi>{modelUse}</bdi>
        </p>
      )}
      {source && (
        <p className="k-small">
          <SourceText source={source} />
        </p>
      )}
      {lexical && <Provenance lexical={lexical} />}
    </div>
  );
}

/** An https address as a link, labelled by the text; anything else as plain text. */
function SourceText({ source }: { source: string }) {
  // A source is free text, so it becomes a link only if an https address can be made of it. A book
  // title, for example, stays plain text.
  const url = httpsUrlOrNothing(source);
  if (!url) return <bdi>{source}</bdi>;
  return (
    <a href={url} target="_blank" rel="noreferrer" dir="ltr">
      {source}
    </a>
  );
}

/** The entry of the dictionary that a meaning was taken from. */
export function Provenance({ lexical }: { lexical: LexicalSource }) {
  // The entry is marked as German whatever the language of the meaning, since it shows the
  // dictionary's wording and not the person's own version.
  const { p } = useLocale();
  const { expression, definition, label, source, dataset, entry, sense, license, excerpt } = lexical;
  // These parts form the title of the fold, so origin and license can be read while it is closed.
  // The remark about an excerpt is added just when `excerpt` is set.
  const note = joinParts(meaningOrigin(label), license, excerpt && p(TEXTS.excerpt));
  return (
    <Fold className="provenance" title={`${p(TEXTS.original)} · ${note}`}>
      <p lang="de" dir="ltr">
        {expression}: {definition}
      </p>
      {label && <p lang="de">{label}</p>}
      <p>
        <SourceText source={source} />
      </p>
      <p dir="ltr">
        {dataset} · {entry} / {sense}
      </p>
      <p>{p(TEXTS.ownVersion)}</p>
    </Fold>
  );
}
