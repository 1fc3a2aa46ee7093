export { elementContent } from './element-content';
export { ElementContents } from './element-contents';
export { useElementWays } from './element-ways';
