import { useMotionAllowed } from '../surface/use-motion-allowed';
import { Walkthrough } from '../widgets/walkthrough';

/** Explains what an order is good for, by an example that changes nothing. */
export function LearnPanel() {
  return <Walkthrough motion={useMotionAllowed()} />;
}
