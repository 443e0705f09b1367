import { type ParamListBase, useNavigation } from "@react-navigation/native";
import type { NativeStackNavigationProp } from "@react-navigation/native-stack";

/**
 * The navigation of a screen that opens others of its own stack. A button can then only name what
 * that stack lists: `useStack<CustomerStackParams>().navigate("CustCreate")`. A screen that several
 * stacks list names what they have in common, such as `WorkingParams`.
 */
export const useStack = <Stack extends ParamListBase>(): NativeStackNavigationProp<Stack> =>
  useNavigation<NativeStackNavigationProp<Stack>>();
