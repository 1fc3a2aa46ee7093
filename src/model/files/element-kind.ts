import { isPdfAddress } from '../../base/web-address';
import type { ElementKind } from '../../content/vocabulary/element-vocabulary';
import type { BoardAsset, BoardNode } from '../board/types';

const DOCUMENT_TYPE = /^(application\/(pdf$|msword|rtf|vnd\.)|text\/(plain|markdown|rtf))/;

/** The kind of an element, determined by its file or, without one, by its node. */
export function elementKindOf(node: BoardNode, asset?: BoardAsset): ElementKind {
  if (asset) {
    const [, medium] = /^(image|audio|video)\//.exec(asset.mime) ?? [];
    if (medium) return medium as ElementKind;
    return DOCUMENT_TYPE.test(asset.mime) ? 'document' : 'data';
  }
  const { devicePackage, nativeFunction } = node.elementPresentation ?? {};
  if (devicePackage || nativeFunction || node.operation) return 'tool';
  switch (node.kind) {
    case 'frame':
    case 'map':
    case 'list':
      return 'collection';
    case 'task':
    case 'image':
    case 'audio':
    case 'video':
      return node.kind;
  }
  if (node.url) return isPdfAddress(node.url) ? 'document' : 'link';
  return 'text';
}
