import { Cards } from './cards';
import './elements.css';
import { Faces } from './faces';
import { SampleStudioProvider } from './sample-studio';

/** Everything that shows or changes an element, on one sample project. */
export function Elements() {
  return (
    <SampleStudioProvider>
      <Cards />
      <Faces />
    </SampleStudioProvider>
  );
}
