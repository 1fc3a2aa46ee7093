/*
 * Frames the design panel with a heading and undo buttons, and decides what goes below them. With
 * a node, nearly everything is passed on to ElementDesign; without one, a message and the buttons
 * for adding an element or picture appear. The list for choosing another element is built here,
 * because both cases show it.
 */
import { DESIGN_LABELS as LABELS } from '../../content/texts/design-labels';
import { nodeMotif } from '../../model/board/node-motif';
import { isEditableNode } from '../../model/board/node-style';
import type { BoardDocument, BoardNode, TileSpan } from '../../model/board/types';
import { shownName } from '../../model/edit/naming';
import type { ImageCrop } from '../../model/records/image-crop';
import { useLocale } from '../../shell/language/locale';
import { UndoRedoButtons } from '../fields/undo-redo-buttons';
import { MotifActionButton } from '../icons/motif-icon';
import { Fold } from '../pieces/fold';
import type { Step } from '../project-access';
import './design.css';
import { ElementDesign } from './element-design';

/** Controls without a callback are hidden. */
export interface ElementDesignSurfaceProps {
  /**
   * Used with the board and node ids to derive a lasting key for the element, while board is the
   * one that contains the node.
   */
  root: BoardDocument;
  board: BoardDocument;
  node?: BoardNode;
  /** Whether tile sizes can be changed. */
  flexible: boolean;
  /** How much of its cell a tile fills, as a share. */
  tileScale: number;
  onPatch: (changes: Partial<BoardNode>) => Step | undefined;
  onSelect?: (nodeId: string) => void;
  onName?: (name: string) => void;
  /**
   * Needs flexible as well; without it, the choice of size stays hidden.
   */
  onSize?: (span: TileSpan) => void;
  /**
   * Gets the size along with the crop, since the crop editor can change both.
   */
  onCrop?: (crop: ImageCrop, span: TileSpan) => void;
  /** Opens a picker for the cover of an element, or for a picture to add as a new element. */
  onImage?: (target: 'cover' | 'element', nodeId?: string) => void;
  onMove?: () => void;
  onCreate?: () => void;
  onInteriorMap?: () => void;
  onInteriorLink?: () => void;
  onUndo?: () => void;
  onRedo?: () => void;
  canUndo?: boolean;
  canRedo?: boolean;
}

/** The design panel for an element of the board. */
export function ElementDesignSurface(props: ElementDesignSurfaceProps) {
  const { board, node, onSelect, onCreate, onImage, onUndo, onRedo, canUndo, canRedo } = props;
  const { p, locale } = useLocale();
  // Elements that can't be edited are left out of the list. Without onSelect it's empty, which
  // hides the picker.
  const elements = onSelect ? board.nodes.filter(isEditableNode) : [];
  // The comparison matters: a bare length of 0 would be rendered as text. The list starts open
  // only while no element is chosen.
  const picker = elements.length > 0 && (
    <Fold title={p(LABELS.choose)} startsOpen={!node}>
      <div className="vx-design-picker">
        {elements.map((element) => (
          <MotifActionButton
            key={element.id}
            name={shownName(element, board, locale)}
            motif={nodeMotif(element)}
            active={element.id === node?.id}
            onClick={() => onSelect?.(element.id)}
          />
        ))}
      </div>
    </Fold>
  );
  // The key on ElementDesign gives each element a fresh instance, so an open crop editor doesn't
  // carry over when another element is selected.
  return (
    <div className="vx-mm-card-content vx-design-surface" data-vx-control>
      <header>
        <h2 className="k-h4">{p(LABELS.element)}</h2>
        <UndoRedoButtons onUndo={onUndo} onRedo={onRedo} canUndo={canUndo} canRedo={canRedo} />
      </header>
      {node ? (
        <ElementDesign key={node.id} {...props} node={node} picker={picker} />
      ) : (
        <div className="vx-design-panel">
          <p>{p(LABELS.noElements)}</p>
          <div className="vx-action-row">
            {onCreate && <MotifActionButton name={p(LABELS.element)} motif="plus" onClick={onCreate} />}
            {onImage && <MotifActionButton name={p(LABELS.image)} motif="image" onClick={() => onImage('element')} />}
          </div>
          {picker}
        </div>
      )}
    </div>
  );
}
