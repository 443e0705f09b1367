import { createContext, use, useEffect, useEffectEvent, useRef } from "react";
import { type LayoutChangeEvent, View, type ViewProps } from "react-native";

/** What scrolls brings a place back into view that has gone out above; what is next, also from below. */
export const BringBack = createContext<(place: View, isNext?: boolean) => void>(() => {});

type Props = ViewProps & {
  /** Another one follows, however high it is. */
  stage?: string | number | undefined;
};

/**
 * Where a form stands, and then what follows it. That is mostly shorter: whoever was at the form's end
 * would see what came up from below, and not what became of their form.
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
