/*
 * Draws images, films and sounds from the assets of the board. Images and films share their
 * styling: a hidden SVG defines a clip path from the node's shape, and the style refers to it by
 * an id built from the same node id. The file of an image is chosen by `shownFileId`, whereas
 * films and sounds use the node's `assetId` directly.
 */
import type { CSSProperties } from 'react';
import { SHAPE_OUTLINES } from '../../content/drawings/shape-outlines';
import { shownFileId } from '../../model/board/files/shown-file';
import type { BoardNode } from '../../model/board/types';
import { assetUrl } from '../../model/files/board-asset';
import { imageFilterCss } from '../canvas-drawing';
import { ElementImage } from '../tiles/element-image';
import type { NodeCardProps } from './card-props';
import { drawingId, drawingRef } from './drawing-id';
import { MediaPlayer } from './media-player';

export function ImageCard({ node, board, pictureSize = 'page' }: NodeCardProps) {
  return (
    <>
      <MediaOutline {...node} />
      <ElementImage
        className="vx-media"
        source={assetUrl(shownFileId(node, board), board)}
        size={pictureSize}
        alt={node.text}
        style={mediaStyle(node)}
      />
    </>
  );
}

/**
 * Controls appear only while the card is selected. Otherwise the player doesn't get `cardControl`
 * either.
 */
export function VideoCard({ node, board, selected, locale }: NodeCardProps) {
  return (
    <>
      <MediaOutline {...node} />
      <MediaPlayer
        kind="video"
        source={assetUrl(node.assetId, board)}
        label={node.text}
        locale={locale}
        controls={selected}
        loop={node.loop}
        style={mediaStyle(node)}
      />
    </>
  );
}

export function AudioCard({ node, board, locale }: NodeCardProps) {
  return (
    <div className="vx-card-content" dir="auto">
      <b>{node.text}</b>
      <MediaPlayer kind="audio" source={assetUrl(node.assetId, board)} label={node.text} locale={locale} controls />
    </div>
  );
}

/** Boxes and rounded boxes are drawn by the surrounding card. */
const hasOutline = ({ shape }: BoardNode) => shape !== 'round' && shape !== 'rectangle';

/**
 * Path coordinates from 0 to 100 are scaled to the 0 to 1 range of `objectBoundingBox`, so a point
 * at 50 lands at 0.5, the middle of the medium whatever its size.
 */
function MediaOutline(node: BoardNode) {
  if (!hasOutline(node)) return null;
  return (
    <svg className="vx-media-defs" width="0" height="0" aria-hidden="true">
      <clipPath id={drawingId('media-clip', node.id)} clipPathUnits="objectBoundingBox">
        <path d={SHAPE_OUTLINES[node.shape]} transform="scale(.01)" clipRule="evenodd" />
      </clipPath>
    </svg>
  );
}

/**
 * Has to use the same `hasOutline` test as `MediaOutline`, or the reference would point to a clip
 * path that isn't rendered. The transform applies after clipping, so a flip mirrors the outline
 * too.
 */
function mediaStyle(node: BoardNode): CSSProperties {
  return {
    objectFit: node.fit,
    objectPosition: `${node.focusX}% ${node.focusY}%`,
    filter: imageFilterCss(node),
    transform: node.flip ? 'scaleX(-1)' : undefined,
    clipPath: hasOutline(node) ? drawingRef('media-clip', node.id) : undefined,
  };
}
