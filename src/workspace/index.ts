export { FunctionalView } from './navigation/functional-view';
