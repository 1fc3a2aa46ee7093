import { Actions } from './actions';
import { Crop } from './crop';
import { Drawings } from './drawings';
import { Fields } from './fields';
import { Gestures } from './gestures';
import { Looks } from './looks';
import { Messages } from './messages';
import { Overlays } from './overlays';
import './pieces-page.css';
import { Switches } from './switches';
import { Things } from './things';
import { Tiles } from './tiles';

/** Every shared piece alive, for those who build with them and for tests. */
export function PiecesPage() {
  return (
    <div className="pieces">
      <Switches />
      <main>
        <Looks />
        <Actions />
        <Things />
        <Messages />
        <Fields />
        <Crop />
        <Overlays />
        <Gestures />
        <Tiles />
        <Drawings />
      </main>
    </div>
  );
}
