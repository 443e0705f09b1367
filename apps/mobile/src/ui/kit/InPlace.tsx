import { createContext, use, useEffect, useEffectEvent, useRef } from "react";
import { type LayoutChangeEvent, View, type ViewProps } from "react-native";

/**
 * Scrolls a view back into sight if it is above the visible part, or with `isNext` also from below
 * it.
 */
export const BringBack = createContext<(place: View, isNext?: boolean) => void>(() => {});

type Props = ViewProps & {
  /**
   * When it changes, the next step has taken the place of the last one: it is scrolled into sight.
   */
  stage?: string | number | undefined;
};

/**
 * Holds a form, and then what replaces it. That is mostly shorter, so a user at the form's end
 * would see what moves up from below, and not what became of the form: it is scrolled into sight.
 */
export function InPlace({ stage, ...rest }: Props) {
  const place = useRef<View>(null);
  const height = useRef(0);
  const bringBack = use(BringBack);
  const show = useEffectEvent(() => place.current && bringBack(place.current));

  const shown = useRef(stage);
  useEffect(() => {
    if (shown.current !== stage) show();
    shown.current = stage;
  }, [stage]);
  const onLayout = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    if (layout.height < height.current && place.current) bringBack(place.current);
    height.current = layout.height;
  };
  return <View {...rest} ref={place} onLayout={onLayout} />;
}
