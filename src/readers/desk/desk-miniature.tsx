import { resolveElementCover } from '../../model/collection/element-cover';
import { clampDeskCamera, DEFAULT_DESK_CAMERA } from '../../model/desk/desk-camera';
import { defaultBookSlot } from '../../model/desk/desk-layout';
import { deskStateOrEmpty } from '../../model/desk/desk-store';
import { shownName } from '../../model/edit/naming';
import { elementKey } from '../../model/records/element-ref';
import { pageLocale } from '../../shell/language/page-locale';
import { SymbolIcon } from '../../ui/icons/system-icon';
import { ElementImage } from '../../ui/tiles/element-image';
import type { ReadingDeskProps } from './reading-desk-view';

/** A picture of the desk as the person left it. */
export function DeskMiniature({ root, items, scopeRef }: Pick<ReadingDeskProps, 'root' | 'items' | 'scopeRef'>) {
  const desk = deskStateOrEmpty(root, scopeRef);
  const { x, y, scale } = clampDeskCamera(desk.camera ?? DEFAULT_DESK_CAMERA);
  return (
    <div className="desk-miniature" aria-hidden="true" inert>
      <div className="board" style={{ transform: `translate(${-x * scale}px, ${-y * scale}px) scale(${scale})` }}>
        {items.map((item, index) => {
          const key = elementKey(item.ref);
          const card = desk.books[key] ?? defaultBookSlot(index);
          const cover = resolveElementCover(item);
          return (
            !card.hidden && (
              <div key={key} className="desk-book" style={{ left: card.x, top: card.y, width: card.size }}>
                <h2 dir="auto">{shownName(item.node, item.board, pageLocale())}</h2>
                <div className="face">
                  {cover ? (
                    <ElementImage source={cover} />
                  ) : (
                    <span className="symbol">
                      <SymbolIcon name="book" />
                    </span>
                  )}
                </div>
              </div>
            )
          );
        })}
      </div>
    </div>
  );
}
