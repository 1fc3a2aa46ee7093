/*
 * Draws a still preview of the element in its tile's shape, with its own box style and rotation.
 * It shows the cropped picture if there is one, and otherwise the symbol with the name. It keeps
 * no state, so it follows each change of the node at once.
 */
import type { CSSProperties } from 'react';
import { nodeMotif } from '../../model/board/node-motif';
import { mediaFilterStyle } from '../../model/board/node-style';
import { nodeSpan, spanPixelSize } from '../../model/board/tile-grid';
import type { BoardDocument, BoardNode } from '../../model/board/types';
import { shownName } from '../../model/edit/naming';
import type { ImageCrop } from '../../model/records/image-crop';
import { landscapeImage } from '../../shell/files/assets';
import { useLocale } from '../../shell/language/locale';
import { nodeBoxStyle } from '../cards/box-style';
import { CroppedImage } from '../crop/cropped-image';
import { MotifIcon } from '../icons/motif-icon';

interface ElementPreviewProps {
  node: BoardNode;
  board: BoardDocument;
  tileScale: number;
  picture: string;
  crop: ImageCrop;
}

/** The element as a tile, on the board's background. */
export function ElementPreview({ node, board, tileScale, picture, crop }: ElementPreviewProps) {
  const { locale } = useLocale();
  const name = shownName(node, board, locale);
  // Only the ratio is used, and the stylesheet decides the actual size. At a scale of 0.72, 2 × 1
  // cells give about 2.39.
  const { w, h } = spanPixelSize(nodeSpan(node), tileScale, 1);
  // Any part of this path may be absent. A landscape image then stands in for the background.
  const ground = board.mainmap?.appearance?.inner?.background;
  // The ratio and rotation come after the spread, so they win over the same properties from the
  // box style.
  const style: CSSProperties = { ...nodeBoxStyle(node), aspectRatio: w / h, rotate: `${node.rotation}deg` };
  return (
    <div className="vx-design-stage" style={{ background: ground }}>
      {!ground && <img alt="" {...landscapeImage('order')} sizes="420px" />}
      <div className="vx-design-element-preview" style={style}>
        {picture ? (
          <CroppedImage src={picture} crop={crop} alt={name} style={mediaFilterStyle(node)} />
        ) : (
          <>
            <MotifIcon name={nodeMotif(node)} className="l" />
            <span className="vx-design-preview-label" dir="auto">
              {name}
            </span>
          </>
        )}
      </div>
    </div>
  );
}
