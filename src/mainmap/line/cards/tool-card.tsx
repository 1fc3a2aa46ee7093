import { PublicTool } from '../../../tools';
import { pinToolResult, saveKnowledgeNote } from '../../operations/tiles/tool-results';
import { useMap } from '../../state/map-context';

/** A tool of the workshop, which keeps its results in the project. */
export function ToolCard({ action }: { action: string }) {
  const map = useMap();
  return (
    <PublicTool
      action={action}
      root={map.host().rootBoard}
      onCollect={(text, body) => saveKnowledgeNote(map, text, body)}
      onCreate={(result) => pinToolResult(map, result)}
    />
  );
}
