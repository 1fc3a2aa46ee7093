"""Presses, keys and the wheel as GDK's own events. Python can't fill in their fields, so this is done through ctypes."""
import ctypes

from gi.repository import Gdk, GLib

gdk, gtk, gobject = (ctypes.CDLL(f'lib{name}.so.0') for name in ('gdk-3', 'gtk-3', 'gobject-2.0'))
POINTER, NUMBER, UNSIGNED, TIME = ctypes.c_void_p, ctypes.c_double, ctypes.c_uint, ctypes.c_uint32
gdk.gdk_event_new.restype = gobject.g_object_ref.restype = POINTER
gdk.gdk_event_free.argtypes = gobject.g_object_ref.argtypes = [POINTER]
gdk.gdk_event_set_device.argtypes = gdk.gdk_event_set_source_device.argtypes = gtk.gtk_widget_event.argtypes = [POINTER, POINTER]
address_of = ctypes.pythonapi.PyCapsule_GetPointer
address_of.restype, address_of.argtypes = POINTER, [ctypes.py_object, ctypes.c_char_p]
pointer = lambda item: address_of(item.__gpointer__, None)

def event_type(**fields):
    start = [('type', ctypes.c_int), ('window', POINTER), ('send_event', ctypes.c_int8), ('time', TIME)]
    return type('Event', (ctypes.Structure,), {'_fields_': start + list(fields.items())})

PLACE = dict(x=NUMBER, y=NUMBER)
ROOT = dict(device=POINTER, x_root=NUMBER, y_root=NUMBER)
Button = event_type(**PLACE, axes=POINTER, state=UNSIGNED, button=UNSIGNED, **ROOT)
Motion = event_type(**PLACE, axes=POINTER, state=UNSIGNED, is_hint=ctypes.c_int16, **ROOT)
Scroll = event_type(**PLACE, state=UNSIGNED, direction=ctypes.c_int, **ROOT, delta_x=NUMBER, delta_y=NUMBER, is_stop=UNSIGNED)
Key = event_type(state=UNSIGNED, keyval=UNSIGNED, length=ctypes.c_int, string=POINTER, hardware_keycode=ctypes.c_uint16,
                 group=ctypes.c_uint8, is_modifier=UNSIGNED)
MOVE, DOWN, UP, KEY_DOWN, KEY_UP, SCROLL = 3, 4, 7, 8, 9, 31

# WebDriver's keys without a character, from U+E003 on, as GDK knows them.
KEYS = dict(zip(map(chr, [*range(0xE003, 0xE018), *range(0xE031, 0xE03E)]),
    [0xFF08, 0xFF09, 0xFF0B, 0xFF0D, 0xFF8D, 0xFFE1, 0xFFE3, 0xFFE9, 0xFF13, 0xFF1B, 0x20, 0xFF55, 0xFF56, 0xFF57, 0xFF50,
     0xFF51, 0xFF52, 0xFF53, 0xFF54, 0xFF63, 0xFFFF, *range(0xFFBE, 0xFFCA), 0xFFE7]))
MODIFIERS = {0xFFE1: 1, 0xFFE3: 4, 0xFFE9: 8, 0xFFE7: 1 << 28}


class Input:
    """Mouse and keyboard of one page."""
    def __init__(self, view):
        self.view, self.at, self.held, self.modifiers = view, (0, 0), 0, 0

    def event(self, kind, type, **fields):
        raw = gdk.gdk_event_new(type)
        event = ctypes.cast(raw, ctypes.POINTER(kind)).contents
        event.window, event.time = gobject.g_object_ref(pointer(self.view.get_window())), GLib.get_monotonic_time() // 1000 & 0xFFFFFFFF
        for name, value in fields.items(): setattr(event, name, value)
        seat = Gdk.Display.get_default().get_default_seat()
        device = pointer(seat.get_keyboard() if kind is Key else seat.get_pointer())
        gdk.gdk_event_set_device(raw, device); gdk.gdk_event_set_source_device(raw, device)
        gtk.gtk_widget_event(pointer(self.view), raw)
        gdk.gdk_event_free(raw)

    def act(self, type, x=0, y=0, button=0, value='', deltaX=0, deltaY=0, **_):
        if type in ('pointerMove', 'scroll'): self.at = (x, y)
        x, y = self.at
        state = self.modifiers | (1 << 7 + self.held if self.held else 0)
        place = dict(x=x, y=y, x_root=x, y_root=y, state=state)
        if type == 'pointerMove': self.event(Motion, MOVE, **place)
        elif type == 'pointerDown': self.event(Button, DOWN, button=button + 1, **place); self.held = button + 1
        elif type == 'pointerUp': self.held = 0; self.event(Button, UP, button=button + 1, **place)
        elif type == 'scroll': self.event(Scroll, SCROLL, direction=4, delta_x=deltaX / 93, delta_y=deltaY / 93, **place)
        elif type in ('keyDown', 'keyUp'):
            keyval = KEYS.get(value) or Gdk.unicode_to_keyval(ord(value))
            found, keys = Gdk.Keymap.get_for_display(Gdk.Display.get_default()).get_entries_for_keyval(keyval)
            code = keys[0].keycode if found and keys else 0
            if type == 'keyUp': self.modifiers &= ~MODIFIERS.get(keyval, 0)
            self.event(Key, KEY_DOWN if type == 'keyDown' else KEY_UP, state=self.modifiers, keyval=keyval, hardware_keycode=code)
            if type == 'keyDown': self.modifiers |= MODIFIERS.get(keyval, 0)
