export { MainMap } from './main-map';
export { OnboardingTutorial } from './onboarding/onboarding-tutorial';
export { AppsSheet } from './panels/create/apps-sheet';
export type { GlobalView } from './standard/list-filters';
export { StandardOrderScreen } from './standard/standard-order-screen';
export { FeedVideo } from './widgets/feed-video';
export { InnerMap } from './widgets/inner-map';
export { PriorityMap } from './widgets/priority-map';
export { Walkthrough } from './widgets/walkthrough';
