import { isPlainObject } from '../../base/json';
import { refuse } from '../../base/refuse';
import { ANDROID_ASSET_ORIGIN } from '../../content/settings';
import { cellPoint } from '../board/cell-point';
import { createNode } from '../board/create';
import { nearestFreeCell, takenCells } from '../board/tile-grid';
import type { BoardDocument } from '../board/types';
import { DEFAULT_ELEMENT_PRESENTATION } from '../records/element-presentation';
import { BOARD_LIMITS } from '../records/limits';

/** An app that is installed on the device. */
export interface DeviceApp {
  name: string;
  /** The app's package name. */
  package: string;
  icon: string;
}

const PACKAGE_NAME = /^\w+(\.\w+)+$/;

export function isDeviceApp(value: unknown): value is DeviceApp {
  return (
    isPlainObject(value) &&
    typeof value.name === 'string' &&
    typeof value.package === 'string' &&
    PACKAGE_NAME.test(value.package) &&
    value.icon === `${ANDROID_ASSET_ORIGIN}/device-icons/${value.package}`
  );
}

export const holdsDeviceApp = ({ nodes }: BoardDocument, packageName: string): boolean =>
  nodes.some(({ elementPresentation }) => elementPresentation?.devicePackage === packageName);

/** Adds a tile that starts an app of the device. A board has each app once. */
export function placeDeviceApp(board: BoardDocument, app: DeviceApp): BoardDocument {
  if (!isDeviceApp(app)) refuse('device-app');
  if (holdsDeviceApp(board, app.package)) return board;
  if (board.nodes.length >= BOARD_LIMITS.nodes) refuse('limit');
  const cell = nearestFreeCell(takenCells(board.nodes), { col: 1, row: 0 });
  const { x, y } = cellPoint(cell);
  const tile = createNode('link', x, y, {
    text: app.name,
    customElement: true,
    fill: '#24262c',
    color: '#f0e7d5',
    radius: 24,
    w: 240,
    h: 240,
    tileFormat: 'square',
    reactiveCell: cell,
    elementPresentation: {
      ...DEFAULT_ELEMENT_PRESENTATION,
      devicePackage: app.package,
      previewImage: app.icon,
    },
  });
  return { ...board, nodes: [...board.nodes, tile] };
}
