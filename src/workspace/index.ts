export { useLineReports } from './intake/use-line-order';
export { FunctionalView } from './navigation/functional-view';
export { opensOnSearch } from './navigation/opens-on-search';
export { openFiles } from './navigation/workspace-layers';
export { OpeningGround } from './pages/opening-ground';
