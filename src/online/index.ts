export { OwnElementTile } from './own-element-tile';
export { signInLink } from './return-path';
