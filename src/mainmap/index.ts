export { MainMap } from './main-map';
