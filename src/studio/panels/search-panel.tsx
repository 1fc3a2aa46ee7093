import { useEffect } from 'react';
import { cutText, joinLines, joinParts } from '../../base/text';
import { ownNotes, textBelowName } from '../../model/element/text/element-text';
import { useLocale } from '../../shell/language/locale';
import { SearchInput } from '../../ui/fields/search-input';
import { Row } from '../../ui/pieces/row';
import { elementDetail } from '../../ui/records/element-detail';
import { CANVAS_LABELS as C } from '../canvas/canvas-labels';
import { focusNode } from '../canvas/commands/camera';
import { useFoundCards } from '../canvas/surface/card-search';
import { useCanvas, useCanvasState, useCards } from '../canvas/use-canvas';
import { cardName } from '../core/card-name';

/** Finds cards on the board. All others are dimmed there. */
export function SearchPanel() {
  const canvas = useCanvas();
  const { locale, p } = useLocale();
  const search = useCanvasState((state) => state.search);
  // Without the panel nobody would know why cards are dimmed.
  useEffect(() => () => canvas.state.setState({ search: '' }), [canvas]);
  const ids = useFoundCards();
  const found = useCards().filter(({ id }) => !ids || ids.has(id));
  return (
    <>
      <div className="k-field">
        <SearchInput
          className="vx-search-input"
          data-autofocus
          label={p(C.search)}
          query={search}
          onQuery={(next) => canvas.state.setState({ search: next })}
        />
      </div>
      {found.length === 0 && <p className="k-small">{p(C.noResults)}</p>}
      <ul className="k-list vx-search-results">
        {found.map((node) => (
          <Row
            key={node.id}
            title={cardName(node, locale)}
            note={
              joinLines(cutText(joinParts(ownNotes(node), textBelowName(node, locale)), 100)) ||
              elementDetail(node, locale)
            }
            onClick={() => focusNode(canvas, node.id)}
          />
        ))}
      </ul>
    </>
  );
}
