import { once } from '../../base/memoize';
import { PUBLIC_TOOL_GROUPS, type PublicTool, type PublicToolAction } from '../../content/projects/public-tools';
import { SITE_ORIGIN } from '../../content/settings';
import type { BoardNode } from '../board/types';
import type { FunctionalRecord } from '../records/functional-record';
import { bareEntryId } from '../records/import-id';

/** An entry of the catalogue that opens a tool of the app instead of a page. */
export interface CatalogueTool extends PublicTool {
  id: string;
  action: PublicToolAction;
}

const tools = once((): ReadonlyMap<string, CatalogueTool> => {
  const all = PUBLIC_TOOL_GROUPS.flatMap((group) => group.tools);
  return new Map(
    all.flatMap((tool) => {
      const id = `public-${tool.key}`;
      return tool.action ? [[id, { ...tool, id, action: tool.action }]] : [];
    }),
  );
});

/** Finds a tool by its id or by the import id of an element. */
export function findCatalogueTool(id: string): CatalogueTool | undefined {
  return tools().get(bareEntryId(id));
}

/** Elements from the site's own pages contain the page's address in `source`. */
const TOOL_PAGES = `${SITE_ORIGIN}/elements/`;

/** The tool of an element, unless the element has content of its own. */
export function catalogueToolOf({
  node,
  record,
}: {
  node: BoardNode;
  record: FunctionalRecord;
}): CatalogueTool | undefined {
  const { element } = record;
  if (element?.sourceRef || node.assetId || node.submapId || node.elementPresentation?.devicePackage) return undefined;
  if (element?.importId) return findCatalogueTool(element.importId);
  return node.source.startsWith(TOOL_PAGES) ? findCatalogueTool(node.source.slice(TOOL_PAGES.length)) : undefined;
}
