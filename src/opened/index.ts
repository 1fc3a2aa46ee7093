export { EditElement } from './edit-element';
export { elementContent } from './element-content';
export { DRAWN_KINDS, ElementContents } from './element-contents';
export { ElementPanel } from './element-panel';
export { useElementWays } from './element-ways';
