/*
 * Chooses the card component for an element and renders it. `cardContent` names the content,
 * judging by the node and by whether its asset has an address, and `CARDS` maps that name to a
 * component. The component gets all props, with the text from `cardText` on its node.
 */
import type { ComponentType } from 'react';
import { cardText } from '../../model/edit/naming';
import { assetUrl } from '../../model/files/board-asset';
import { type CardContent, cardContent } from './card-content';
import type { NodeCardProps } from './card-props';
import { FrameCard, ShapeCard, SwatchCard, SymbolCard } from './drawn-cards';
import { FileCard, MissingFileCard } from './file-cards';
import { ListCard } from './list-card';
import { ConceptCard, MapCard } from './map-cards';
import { AudioCard, ImageCard, VideoCard } from './media-cards';
import { TableCard } from './table-card';
import { TaskCard } from './task-card';
import { StructuredCard, TextCard } from './text-cards';

/**
 * The `Record` type demands an entry for each `CardContent`, so a new one doesn't compile until it
 * has a card. Five entries share `TextCard`, which looks at the node's kind itself.
 */
const CARDS: Record<CardContent, ComponentType<NodeCardProps>> = {
  structured: StructuredCard,
  concept: ConceptCard,
  'missing-file': MissingFileCard,
  shape: ShapeCard,
  symbol: SymbolCard,
  map: MapCard,
  image: ImageCard,
  video: VideoCard,
  audio: AudioCard,
  file: FileCard,
  swatch: SwatchCard,
  frame: FrameCard,
  table: TableCard,
  list: ListCard,
  task: TaskCard,
  note: TextCard,
  text: TextCard,
  quote: TextCard,
  code: TextCard,
  link: TextCard,
};

/** The content of an element's card. The surrounding box with the person's colours is rendered by the caller. */
export function NodeCard(props: NodeCardProps) {
  const { node, board, locale } = props;
  const Card = CARDS[cardContent(node, assetUrl(node.assetId, board) !== '')];
  const text = cardText(node, locale);
  // The node is copied only if the texts differ; otherwise the card gets the same object.
  return <Card {...props} node={text === node.text ? node : { ...node, text }} />;
}
