import { studioLabel } from '../../content/texts/studio-labels';
import { structuredBodySummary } from '../../model/tool-records/structured-body';
import { FunctionControls } from '../functions/function-controls';
import { SafeLink } from '../links/safe-link';
import { hashtags } from './card-content';
import { cardControl } from './card-control';
import type { NodeCardProps } from './card-props';
import { OpenMapButton } from './open-map-button';

/** Notes, texts, quotes, code and links. */
export function TextCard({ node, board, locale }: NodeCardProps) {
  const tags = hashtags(node.tags);
  return (
    <div className="vx-card-content" dir="auto">
      <Words {...node} />
      <FunctionControls node={node} board={board} />
      {node.kind === 'link' && node.url && (
        <SafeLink className="k-button quiet" dir="auto" href={node.url} {...cardControl}>
          {studioLabel('openLink', locale)} <span data-turn>↗</span>
        </SafeLink>
      )}
      {tags && <p className="vx-node-tags">{tags}</p>}
    </div>
  );
}

function Words({ kind, text, body }: NodeCardProps['node']) {
  if (kind === 'code') return <pre dir="ltr">{body ? `${text}\n${body}` : text}</pre>;
  return (
    <>
      {kind === 'quote' ? <blockquote>{text}</blockquote> : <b>{text}</b>}
      {/* The name of a short thought is the thought itself. */}
      {body && body.trim() !== text.trim() && <p dir="auto">{body}</p>}
    </>
  );
}

/** A result of a tool: the record in its body is shown as a readable text. */
export function StructuredCard({ node, locale, onOpenMap }: NodeCardProps) {
  return (
    <div className="vx-card-content" dir="auto">
      <b>{node.text}</b>
      <p>{structuredBodySummary(node, locale)}</p>
      {node.submapId && <OpenMapButton locale={locale} onOpenMap={onOpenMap} />}
    </div>
  );
}
