/*
 * Lays out the blocks of a published line as an ordered list, each with its text, its materials
 * and a footer of actions. The caller builds the actions for a block id, and they sit in a fold.
 * That fold opens by its button, through the contact view inside it, or from the start when the
 * person comes back from the sign-in to that block.
 */
import { type ReactNode, useState } from 'react';
import { joinParts, spaceParagraphs } from '../../../base/text';
import { blockLabel, type ResolvedMaterial } from '../../../model/lines/line-reference';
import type { PublishedLine } from '../../../model/lines/published-line';
import { useLocale } from '../../../shell/language/locale';
import { Icon } from '../../../ui/icons/icon';
import { asksForContact, contactLayerOf } from './line-contact-panel';
import { blockMaterials, isDarkBlock, publishedBlockStyle } from './line-looks';
import { BlockSymbol, PublishedMaterialFigure } from './materials';
import { useReaderLayer } from './reader-layers';
import { SeriesPager } from './series-pager';
import { blockElementId } from './use-reading';

interface LineBlocksProps {
  line: PublishedLine;
  materials: readonly ResolvedMaterial[];
  /** The block to which the person has jumped. */
  targetBlock?: string;
  /** What can be done with a block. */
  actions(blockId: string): ReactNode;
}

/** The blocks of a line below each other. */
export function LineBlocks({ line, materials, targetBlock, actions }: LineBlocksProps) {
  const { t } = useLocale();
  return (
    <ol className="line-blocks">
      {line.draft.line.map((block) => {
        const { id, kind, title, text, palette, font } = block;
        // The materials of this block, picked from those of the whole line. A series shows them in
        // one pager, other kinds below each other.
        const own = blockMaterials(block, materials);
        return (
          <li
            key={id}
            id={blockElementId(id)}
            tabIndex={-1}
            data-block-id={id}
            data-palette={palette}
            data-font={font}
            data-target={id === targetBlock}
          >
            <div
              className="content"
              data-tone={isDarkBlock(block) ? 'dark' : undefined}
              style={publishedBlockStyle(block)}
            >
              {title && <h2 dir="auto">{title}</h2>}
              {text && (
                <p className="k-read" dir="auto">
                  {spaceParagraphs(text)}
                </p>
              )}
              {kind === 'symbol' && <BlockSymbol block={block} />}
              {kind === 'series' ? (
                <SeriesPager materials={own} positionKey={`${line.id}:${id}`} />
              ) : (
                own.map((material) => (
                  <PublishedMaterialFigure
                    key={material.id}
                    material={material}
                    layerKey={`block-pdf/${id}/${material.id}`}
                  />
                ))
              )}
            </div>
            <BlockActions
              label={joinParts(t('more'), blockLabel(block, materials))}
              contactLayer={contactLayerOf(id)}
              startsOpen={asksForContact(line.id, id)}
            >
              {actions(id)}
            </BlockActions>
          </li>
        );
      })}
    </ol>
  );
}

interface BlockActionsProps {
  label: string;
  /** While this view is open, so are the actions: it is one of them. */
  contactLayer: string;
  /**
   * Counts only at the first render, where it seeds the state; later changes don't move the fold.
   */
  startsOpen: boolean;
  children: ReactNode;
}

/** What can be done with a single block. Few readers need it, so it unfolds from one button. */
function BlockActions({ label, contactLayer, startsOpen, children }: BlockActionsProps) {
  const [isOpen, setOpen] = useState(startsOpen);
  const contact = useReaderLayer(contactLayer);
  // Either source is enough. The contact view can be open while `isOpen` is still false, and it
  // would be invisible if the fold followed `isOpen` alone.
  const isShown = isOpen || contact.isOpen;
  const toggle = () => {
    if (contact.isOpen) contact.hide();
    // Goes by what is visible. With `isOpen` false and the contact view open, `isShown` is true,
    // so the view is hidden and the state stays false: one click folds everything. `!isOpen` would
    // give true here and leave the actions unfolded.
    setOpen(!isShown);
  };
  // The actions are hidden, not removed, so they keep their state while folded and their effects
  // run from the start.
  return (
    <footer>
      <button type="button" className="k-tool more" aria-label={label} aria-expanded={isShown} onClick={toggle}>
        <Icon name="more" />
      </button>
      <div hidden={!isShown}>{children}</div>
    </footer>
  );
}
