import { blockMotif } from '../../content/looks/motif-names';
import { MAP_LABELS } from '../../content/texts/map-labels';
import { getBlock } from '../../model/blocks/registry';
import type { BoardNode } from '../../model/board/types';
import { useLocale } from '../../shell/language/locale';
import { ConnectionInspector } from '../../ui/functions/connection-inspector';
import { FunctionTilePanel } from '../../ui/functions/function-tile-panel';
import { runNodeBlock, useRunningBlock } from '../../ui/functions/run-node-block';
import { MotifIcon } from '../../ui/icons/motif-icon';
import './machines.css';
import { useSampleStudio } from '../samples/use-sample-studio';
import { Specimen, useSample } from '../specimen';

/** Function blocks in their cards, and their connections. */
export function Machines() {
  const sampleText = useSample();
  const studio = useSampleStudio();
  const { nodes, edges } = studio.board;
  return (
    <>
      <Specimen wide id="functions" title={sampleText('Funktionen', 'وظائف')}>
        <div className="machines">{nodes.map((node) => node.operation && <Machine key={node.id} node={node} />)}</div>
      </Specimen>
      <Specimen wide id="connections" title={sampleText('Verbindungen', 'روابط')}>
        <div className="machines">
          {edges.map((edge) => (
            <section key={edge.id} className="k-machine" aria-label={edge.label}>
              <ConnectionInspector edge={edge} props={studio} />
            </section>
          ))}
        </div>
      </Specimen>
    </>
  );
}

function Machine({ node }: { node: BoardNode }) {
  const { p } = useLocale();
  const studio = useSampleStudio();
  const isBusy = useRunningBlock() !== undefined;
  const { type } = node.operation!;
  return (
    <section className="k-machine" aria-label={node.text} data-element={node.id}>
      <header>
        <MotifIcon name={blockMotif(type)} />
        <div>
          <h3 className="k-h4">
            <bdi>{node.text}</bdi>
          </h3>
          <p className="k-small">{p(getBlock(type)?.title ?? MAP_LABELS.symbol)}</p>
        </div>
      </header>
      <FunctionTilePanel
        node={node}
        props={studio}
        patch={(changes) => studio.onPatch(node.id, changes)}
        run={(id, action) => void runNodeBlock(studio, id, action)}
        busy={isBusy}
      />
    </section>
  );
}
