export { FunctionalView } from './navigation/functional-view';
export { openFiles } from './navigation/workspace-layers';
export { OpeningGround } from './pages/opening-ground';
