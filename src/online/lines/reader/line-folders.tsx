/*
 * Turns the flat list of published folders into nested folds with their materials. Each call picks
 * the folders of one parent and calls itself for every one of them, handing down the ids passed so
 * far so that no folder appears inside itself.
 */
import type { ResolvedMaterial } from '../../../model/lines/line-reference';
import type { PublishedFolder } from '../../../model/lines/published-line';
import { PublishedMaterialFigure } from './materials';
import { ReaderLayerDetails } from './reader-layers';

interface PublishedLineFoldersProps {
  folders: readonly PublishedFolder[];
  materials: readonly ResolvedMaterial[];
  /** Without it the uppermost folders are shown. */
  parentId?: string;
  /** The folders around this level. One that contains itself isn't shown again. */
  visited?: readonly string[];
}

export function PublishedLineFolders({ folders, materials, parentId, visited = [] }: PublishedLineFoldersProps) {
  // An empty parent counts as none. With `x` without a parent and `y` in `x`, the first call picks
  // `x`, and the call with `parentId` `x` picks `y`.
  const level = folders.filter(
    ({ id, parentId: parent }) => (parent || undefined) === parentId && !visited.includes(id),
  );
  // Ends the recursion, and spares a folder without subfolders an empty list.
  if (level.length === 0) return null;
  return (
    <ul className="line-folders">
      {level.map(({ id, title }) => (
        <li key={id}>
          <ReaderLayerDetails className="k-fold" layerKey={`folder/${id}`} summary={<bdi>{title}</bdi>}>
            <div>
              {materials
                .filter(({ folderId }) => folderId === id)
                .map((material) => (
                  <PublishedMaterialFigure
                    key={material.id}
                    material={material}
                    layerKey={`folder-pdf/${id}/${material.id}`}
                  />
                ))}
              <PublishedLineFolders {...{ folders, materials }} parentId={id} visited={[...visited, id]} />
            </div>
          </ReaderLayerDetails>
        </li>
      ))}
    </ul>
  );
}
