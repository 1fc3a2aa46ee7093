import { PublicTool, type PublicToolProps } from '../../../tools';
import { pinToolResult, saveKnowledgeNote } from '../../operations/tiles/tool-results';
import { useMap, useMapState } from '../../state/map-context';

/** A tool of the workshop, which keeps its results in the project. */
export function ToolCard({ action }: Pick<PublicToolProps, 'action'>) {
  const map = useMap();
  const root = useMapState((_, host) => host.rootBoard);
  return (
    <PublicTool
      action={action}
      root={root}
      onCollect={(text, body) => saveKnowledgeNote(map, text, body)}
      onCreate={(result) => pinToolResult(map, result)}
    />
  );
}
