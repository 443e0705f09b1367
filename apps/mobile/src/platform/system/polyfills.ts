// The entry imports this file before any other: the standard URL parser and the gesture system must
// be in place when the rest loads.
import "expo";
import "react-native-gesture-handler";
