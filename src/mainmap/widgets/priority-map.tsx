/*
 * Places elements, which may come from several boards, in a spiral around a word. The position in
 * the list alone decides the cell, so the caller's order is the ranking. A tap hands back the
 * caller's own entry, with whatever further members it carries.
 */
import type { CSSProperties } from 'react';
import type { BoardDocument, BoardNode } from '../../model/board/types';
import { shownName } from '../../model/edit/naming';
import { assetUrl } from '../../model/files/board-asset';
import { spiralCell } from '../../model/map/map-pages';
import { useLocale } from '../../shell/language/locale';
import { WordGlyph } from '../../ui/icons/word-glyph';
import { ElementImage } from '../../ui/tiles/element-image';
import './small-maps.css';

interface TaggedElement {
  node: BoardNode;
  board: BoardDocument;
}

interface PriorityMapProps<Entry extends TaggedElement> {
  term: string;
  /** The nearest to the middle first. */
  items: readonly Entry[];
  onSelect(entry: Entry): void;
}

/**
 * Two rings around the word offer 5 * 5 - 1 = 24 cells; later entries are not drawn.
 */
const MOST = 24;
const FIRST_RING = 8;

/** What was filed under a word, around the word. */
export function PriorityMap<Entry extends TaggedElement>({ term, items, onSelect }: PriorityMapProps<Entry>) {
  const { locale } = useLocale();
  const shown = items.slice(0, MOST);
  // Eight entries fit into 3 by 3 cells around the word; the ninth needs the second ring and so 5
  // by 5.
  const across = shown.length > FIRST_RING ? 5 : 3;
  return (
    <div className="vx-ruv-priority-map" data-priority-scope="ruv" style={{ '--across': across } as CSSProperties}>
      {shown.map((entry, index) => {
        // Both ids go into the key, since elements of different boards could share a node id.
        const { node, board } = entry;
        const { col, row } = spiralCell(index);
        const picture = pictureOf(node, board);
        const name = shownName(node, board, locale);
        return (
          <button
            key={`${board.id}:${node.id}`}
            type="button"
            title={name}
            aria-label={name}
            style={{ '--col': col, '--row': row } as CSSProperties}
            onClick={() => onSelect(entry)}
          >
            {picture ? <ElementImage source={picture} /> : <span dir="auto">{name}</span>}
          </button>
        );
      })}
      <p>
        <WordGlyph />
        <b dir="auto">{term}</b>
      </p>
    </div>
  );
}

function pictureOf({ kind, assetId, elementPresentation }: BoardNode, board: BoardDocument): string | undefined {
  // The cover comes first, then the asset of an image node. The preview serves only when these
  // give no address.
  const own = elementPresentation?.cover?.assetId ?? (kind === 'image' ? assetId : '');
  return assetUrl(own, board) || elementPresentation?.previewImage || undefined;
}
