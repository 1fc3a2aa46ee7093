export { elementContent } from './element-content';
export { DRAWN_KINDS, ElementContents } from './element-contents';
export { useElementWays } from './element-ways';
