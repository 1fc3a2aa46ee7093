import type { ReactNode } from 'react';
import type { ResolvedMaterial } from '../../../model/lines/line-reference';
import type { PublishedLine } from '../../../model/lines/published-line';
import { blockMaterials, isDarkBlock, publishedBlockStyle } from './line-looks';
import { BlockSymbol, PublishedMaterialFigure } from './materials';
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
  return (
    <ol className="line-blocks">
      {line.draft.line.map((block) => {
        const { id, kind, title, text, palette, font } = block;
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
                  {text}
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
            <footer>{actions(id)}</footer>
          </li>
        );
      })}
    </ol>
  );
}
