export { FunctionalView } from './navigation/functional-view';
export { OpeningGround } from './pages/opening-ground';
