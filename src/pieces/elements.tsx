import { Cards } from './cards';
import { Designs } from './designs';
import './elements.css';
import { Faces } from './faces';
import { Machines } from './machines';
import { Calmly, SampleStudioProvider } from './sample-studio';

/** Everything that shows or changes an element, on one sample project. */
export function Elements() {
  return (
    <SampleStudioProvider>
      <Calmly>
        <Cards />
        <Machines />
      </Calmly>
      <Designs />
      <Faces />
    </SampleStudioProvider>
  );
}
