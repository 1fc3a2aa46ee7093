/*
 * Draws two cards that can lead to a sub-board: one with an icon and the name, and one that looks
 * up the definition of a concept and adds its drawing and summary. Both hand `onOpenMap` on to the
 * shared button, but the concept card does so only if the node has a `submapId`.
 */
import type { CSSProperties } from 'react';
import { definitionOfNode, definitionSummary } from '../../model/graph/function-definitions';
import { Icon } from '../icons/icon';
import type { NodeCardProps } from './card-props';
import { CardText } from './card-text';
import { ConceptArt } from './concept-art';
import { OpenMapButton } from './open-map-button';

/** The card of an element with a sub-board. */
export function MapCard({ node, locale, onOpenMap }: NodeCardProps) {
  return (
    <div className="vx-card-content vx-submap-card" dir="auto">
      <Icon name="layers" size={28} />
      <b>{node.text}</b>
      <OpenMapButton locale={locale} onOpenMap={onOpenMap} />
    </div>
  );
}

/** The card of an element bound to a concept, with the concept's meaning. */
export function ConceptCard({ node, locale, onOpenMap }: NodeCardProps) {
  // Without a definition the card stays empty, since the drawing and the summary are both taken
  // from it.
  const definition = definitionOfNode(node);
  if (!definition) return null;
  return (
    <div
      className="vx-card-content vx-node-ruv"
      dir="auto"
      style={{ '--tile-fill': node.fill, '--tile-color': node.color } as CSSProperties}
    >
      <ConceptArt kind={definition.key} />
      <b>{node.text}</b>
      <CardText>{definitionSummary(definition, locale)}</CardText>
      {node.submapId && <OpenMapButton locale={locale} onOpenMap={onOpenMap} />}
    </div>
  );
}
