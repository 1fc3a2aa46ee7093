export { MainMap } from './main-map';
export { OnboardingTutorial } from './onboarding/onboarding-tutorial';
