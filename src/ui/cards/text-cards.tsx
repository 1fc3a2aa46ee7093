/*
 * Draws the cards that consist mainly of words. `TextCard` starts with the text from `Words` and
 * adds facts, function controls, a link, dates and tags where there are any. `StructuredCard`
 * stands apart and takes its text from `formText`.
 */
import { shownHashtags } from '../../base/text';
import { studioLabel } from '../../content/texts/studio-labels';
import { storedTexts } from '../../model/board/stored-texts';
import { formText, textBelowName } from '../../model/element/text/element-text';
import { FunctionControls } from '../functions/function-controls';
import { SafeLink } from '../links/safe-link';
import { cardControl } from './card-control';
import { CardDate } from './card-date';
import type { NodeCardProps } from './card-props';
import { CardText, countLines } from './card-text';
import { OpenMapButton } from './open-map-button';

/** Notes, texts, quotes, code and links. */
export function TextCard({ node, board, locale, dates, facts }: NodeCardProps) {
  // An empty result leaves out the whole paragraph, not just its words.
  const tags = shownHashtags(node.tags);
  return (
    <div className="vx-card-content" dir="auto">
      <Words node={node} locale={locale} />
      {facts && (
        <p className="vx-card-facts">
          <bdi>{facts}</bdi>
        </p>
      )}
      <FunctionControls node={node} board={board} />
      {node.kind === 'link' && node.url && (
        <SafeLink className="k-button quiet" dir="auto" href={node.url} {...cardControl}>
          {studioLabel('openLink', locale)} <span data-turn>↗</span>
        </SafeLink>
      )}
      {dates && <CardDate dates={dates} locale={locale} />}
      {tags && (
        <p className="vx-node-tags">
          <bdi>{tags}</bdi>
        </p>
      )}
    </div>
  );
}

function Words({ node, locale }: Pick<NodeCardProps, 'node' | 'locale'>) {
  const { kind, text, body } = storedTexts(node);
  // Code runs left to right whatever the language, and `pre` keeps its line breaks. The body
  // follows on a new line, so `a` and `b` give two lines, while an empty body adds no blank one.
  if (kind === 'code')
    return (
      <pre ref={countLines} className="vx-card-text" dir="ltr">
        {body ? `${text}\n${body}` : text}
      </pre>
    );
  // Reached by the other kinds only; code has already shown its body above.
  const more = textBelowName(node, locale);
  return (
    <>
      {kind === 'quote' ? <blockquote>{text}</blockquote> : <b>{text}</b>}
      {more && <CardText>{more}</CardText>}
    </>
  );
}

/** A result of a tool: the record in its body is shown as a readable text. */
export function StructuredCard({ node, locale, onOpenMap }: NodeCardProps) {
  // The button needs a `submapId` here, and `OpenMapButton` needs the callback too, so either one
  // missing leaves it out.
  return (
    <div className="vx-card-content" dir="auto">
      <b>{node.text}</b>
      <CardText>{formText(node, locale)}</CardText>
      {node.submapId && <OpenMapButton locale={locale} onOpenMap={onOpenMap} />}
    </div>
  );
}
