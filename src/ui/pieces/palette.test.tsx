import { useState } from 'react';
import { expect, test } from 'vitest';
import { userEvent } from 'vitest/browser';
import { show } from '../../testing/show';
import { Palette } from './palette';

const COLOURS = ['red', 'green', 'blue', 'black', 'white'];

/** Three colours in the first row, two in the second. */
function Colours({ direction }: { direction: 'ltr' | 'rtl' }) {
  const [colour, setColour] = useState('green');
  return (
    <div dir={direction}>
      <style>{'.colours { display: grid; grid-template-columns: repeat(3, 1fr) }'}</style>
      <button type="button">before</button>
      <Palette
        label="Colours"
        className="colours"
        options={COLOURS.map((name) => ({ value: name, name, children: name }))}
        value={colour}
        onChoose={setColour}
      />
      <button type="button">after</button>
    </div>
  );
}

test.each(['ltr', 'rtl'] as const)(
  'a palette is one stop of the Tab key, with arrows in it (%s)',
  async (direction) => {
    const { place } = show(<Colours direction={direction} />);
    const forward = direction === 'ltr' ? '{ArrowRight}' : '{ArrowLeft}';
    place.querySelector('button')!.focus();
    const press = async (keys: string) => {
      await userEvent.keyboard(keys);
      return document.activeElement?.textContent;
    };
    const chosen = () => place.querySelector('[aria-checked="true"]')?.textContent;

    expect(await press('{Tab}')).toBe('green');
    expect(await press(forward)).toBe('blue');
    expect(await press(forward)).toBe('black');
    expect(await press('{ArrowUp}')).toBe('red');
    expect(await press('{ArrowDown}')).toBe('black');
    expect(chosen()).toBe('green');
    await press('{Enter}');
    expect(chosen()).toBe('black');
    expect(await press('{End}')).toBe('white');
    expect(await press('{Tab}')).toBe('after');
    expect(await press('{Shift>}{Tab}{/Shift}')).toBe('black');
  },
);
